#pragma once

#include "economy/purchases/TrackerPurchasePoints.h"
#include "engine/objects/Callback.h"

// Sells subscriptions.
class WGSubscriptionManager {
 public:
  static inline CallbackList<bool> purchaseResult;  // after every attempt: whether something was bought

  enum class Ticket { Golden, Silver };
  static bool HasSubscription(Ticket) { return false; }
  static bool WillGetFreeTrial(Ticket) { return false; }        // it would begin with one
  static bool CanCollectSubscription(Ticket) { return false; }  // its next coins are due
  static bool IsActive(Ticket) { return false; }
  // Offers the ticket that the player may buy next; each has a name for where it was offered.
  static void ShowPromo(TrackerPurchasePoints /*golden*/, TrackerPurchasePoints /*silver*/) {}

  // What a golden ticket adds to golden pears.
  static float GetPointMultiplier() { return 0; }  // 0 without a ticket
  static int GetAdditionalPoints(int /*points*/) { return 0; }
};
