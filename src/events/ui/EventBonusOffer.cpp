#include "events/ui/EventBonusOffer.h"

#include "events/WordGameEventsController.h"
#include "offers/WGSubscriptionManager.h"

void EventBonusOffer::Created() {
  button->clicked.Add(this, [this] { seller->SellBonus(what); });
  WGSubscriptionManager::purchaseResult.Add(this, &EventBonusOffer::Refresh);
}

void EventBonusOffer::Destroyed() { WGSubscriptionManager::purchaseResult.Remove(this, &EventBonusOffer::Refresh); }

void EventBonusOffer::Show(EventBonus::For forWhat, int withStars, Action then) {
  what = forWhat;
  stars = withStars;
  onGained = {};
  Refresh();
  onGained = std::move(then);
}

void EventBonusOffer::Refresh() {
  bool wasOffered(seller);
  seller = WordGameEventsController::FindMissedBonus(what, stars);
  button->object->SetActive(bool(seller));
  if (!seller) {
    if (wasOffered && onGained) onGained();
    return;
  }
  EventBonus bonus = seller->GetBonus(what, stars);
  std::vector<EventPrize> prizes = {{EventPrize::Kind::Coins, bonus.coins}};
  if (bonus.pears > 0) prizes.push_back({EventPrize::Kind::GoldenCurrency, bonus.pears});
  offer->Show(prizes);
  words->text = seller->GetActionText();
}

void EventBonusOffer::Describe(Members<EventBonusOffer>& m) {
  m.field("button", &EventBonusOffer::button)
      .field("offer", &EventBonusOffer::offer)
      .field("words", &EventBonusOffer::words);
}
REGISTER(EventBonusOffer, Component);
