#include "offers/WGSubscriptionManager.h"

#include "ui/windows/DuePopup.h"

static const DuePopup collect(PopupTurn::Subscription, "WGSubscriptionPopup", [] {
  using Ticket = WGSubscriptionManager::Ticket;
  return WGSubscriptionManager::CanCollectSubscription(Ticket::Golden) ||
         WGSubscriptionManager::CanCollectSubscription(Ticket::Silver);
});
