#include "ui/windows/WGFlyoutManager.h"

REGISTER(WGFlyoutWindow, MRFWindow);
REGISTER(WGFlyoutManager, WindowQueue);
