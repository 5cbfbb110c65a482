#include "net/DLCManager.h"

REGISTER(DLCManager, Component);
