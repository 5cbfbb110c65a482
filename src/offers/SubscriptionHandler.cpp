#include "offers/SubscriptionHandler.h"

REGISTER(SubscriptionHandler, Component);
