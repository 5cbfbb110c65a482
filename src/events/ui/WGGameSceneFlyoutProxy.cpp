/*
 * Registers the proxy window, whose behaviour is written inline in its header.
 */
#include "events/ui/WGGameSceneFlyoutProxy.h"

REGISTER(WGGameSceneFlyoutProxy, WGWindow);
