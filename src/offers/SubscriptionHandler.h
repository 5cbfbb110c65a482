#pragma once

#include "net/DefaultHandler.h"

// Keeps the ticket subscriptions.
class SubscriptionHandler : public DefaultHandler<SubscriptionHandler> {};
