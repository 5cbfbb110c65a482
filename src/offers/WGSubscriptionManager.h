#pragma once

#include "economy/Ticket.h"
#include "economy/purchases/TrackerPurchasePoints.h"
#include "engine/objects/Callback.h"

// The two tickets, as the rest of the game sees them. Either brings coins each day; the golden one also multiplies the
// golden pears. They are paid by the week.
class WGSubscriptionManager {
 public:
  using Ticket = ::Ticket;

  static inline CallbackList<bool> purchaseResult;  // after every attempt: whether something was bought
  static inline CallbackList<bool> collectResult;   // the same of the coins of a day
  static inline CallbackList<> onChanged;           // one was bought, renewed, collected or has ended

  static bool IsActive(Ticket ticket);
  static bool CanCollectSubscription(Ticket ticket);  // its next coins are due
  static bool WillGetFreeTrial(Ticket ticket);        // it would begin with one, which is for those who never had it
  static int FreeTrialDays(Ticket ticket);
  static bool SilverTicketUnlocked();               // on offer, or active
  static int PromoDailyCoinsAmount(Ticket ticket);  // gems in titles that play for them
  static std::string GetPromoCost(Ticket ticket);   // for a week

  // What a golden ticket adds to golden pears.
  static float GetPointMultiplier();           // 0 without a ticket
  static int GetAdditionalPoints(int points);  // the same
  static float PromoPointMultiplier();         // of the ticket on offer

  // Offers the ticket that the player may buy next; each has a name for where it was offered.
  static void ShowPromo(TrackerPurchasePoints golden, TrackerPurchasePoints silver);
  static inline TrackerPurchasePoints subEntryPoint = TrackerPurchasePoints::Unknown;  // of the next purchase

  static void TryPurchase(Ticket ticket);
  static void UITryCollect(Ticket ticket);

 private:
  friend class SubscriptionHandler;
  static void Credit(Ticket ticket);
  static void SetHasSubscribed(Ticket ticket);
};
