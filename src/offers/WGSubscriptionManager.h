#pragma once

#include "engine/objects/Callback.h"

// Sells subscriptions.
class WGSubscriptionManager {
 public:
  static inline CallbackList<bool> purchaseResult;  // after every attempt: whether something was bought
};
