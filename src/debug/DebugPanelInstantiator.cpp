#include "debug/DebugPanelInstantiator.h"

REGISTER(DebugPanelInstantiator, Component);
