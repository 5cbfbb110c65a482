#include "ui/windows/WGWindowManager.h"

// What golden pears are.
class WGGoldenPearsInfoPopup : public WGWindow {};

REGISTER(WGGoldenPearsInfoPopup, WGWindow);
