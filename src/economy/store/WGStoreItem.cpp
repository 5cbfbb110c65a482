/*
 * Shows one pack with its amount, price, bonus and badge, and starts its purchase. The store sets
 * purchasePack and then calls Refresh, which decides whether the pack is offered and remembers the
 * store for later taps. A tap comes through the networked button to HandleConnectionClick, which
 * refreshes once more before it hands the pack to that store.
 */
#include "economy/store/WGStoreItem.h"

#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "economy/Goods.h"
#include "economy/purchases/PackagesManager.h"
#include "engine/values/Format.h"
#include "player/Player.h"
#include "ui/Localization.h"

void WGStoreItem::Created() {
  if (!networkedButton) networkedButton = object->Get<PaneNetworkedButton>();
  if (networkedButton) networkedButton->onConnectionClick = {this, &WGStoreItem::HandleConnectionClick};
}

bool WGStoreItem::IsOffered() const {
  const Player& player = App::Player();
  // Packs that are bought for good stand for the removal of adverts here, so they go once the
  // player has that.
  if (PackagesManager::IsNonConsumable(purchasePack.internalId)) return !player.RemovedAds();
  // Those who have spent more than that find the smallest pack too small.
  return purchasePack.internalId != "id_credits1" || player.totalPurchased < App::GetGameEcon().lifetime099SpendLimit;
}

bool WGStoreItem::Refresh(IStoreUI& store) {
  // A plain pointer without ownership: the store has to live as long as this item can be tapped.
  storeUIView = &store;
  if (!IsOffered()) return false;
  // Only the first goods with a reward, in the order of Goods::All, give the amount and picture; a
  // pack with several kinds does not list the others.
  for (const Goods& goods : Goods::All())
    if (Decimal given = purchasePack.Reward(goods.kind); given > 0) {
      amount->text = FormatNumber(given, App::GetGameEcon().numberFormatInt);
      if (picture) picture->picture = goods.picture;
      break;
    }
  price->text = purchasePack.LocalPrice();
  ShowBonus();
  return true;
}

Decimal WGStoreItem::Bonus(const PurchaseModel& pack) {
  Decimal smallest = App::GetGameEcon().BaseCreditPackSize(0.99f);
  // Without a price or a base pack there is nothing to compare, and the divisions below would be
  // by zero.
  if (pack.salePrice <= 0 || smallest <= 0) return 0;
  // If the pack for 0.99 holds 100 coins, a dollar brings about 101. A pack of 1500 for 9.99
  // brings about 150, a share of 1.486, which is rounded to 1.5 and gives a bonus of 0.5. Above
  // 99.99 two decimals are kept, so the same share would give 0.49.
  Decimal share = pack.Credits() / Decimal(pack.salePrice) / (smallest / Decimal(0.99f));
  return share.Round(pack.salePrice > 99.99f ? 2 : 1) - 1;
}

void WGStoreItem::ShowBonus() {
  bool removesAds = PackagesManager::IsNonConsumable(purchasePack.internalId);
  Decimal bonus = Bonus(purchasePack);
  if (bonusAmount) {
    // The parent is the tag around the text, so the whole tag goes when there is nothing to say.
    // The words about adverts take precedence over a bonus.
    bonusAmount->object->Parent()->SetActive(removesAds || bonus > 0);
    bonusAmount->text = removesAds ? Localization::Localize("no_ads_forever_upper", "NO ADS FOREVER!")
                                   : App::Gameplay().StoreBonusAmountText(bonus);
  }
  if (!praise) return;
  bool ofCoins = purchasePack.Credits() > 0;
  // Prices are compared exactly, so the configured price has to match the pack's to the cent.
  bool popular = ofCoins && purchasePack.salePrice == App::Configuration().storeConfig.mostPopularPackPrice;
  bool best = ofCoins && purchasePack.salePrice == PackagesManager::GetBestValuePackPrice();
  praise->object->Parent()->SetActive(popular || best);
  // A pack that is both popular and best is praised as the best value.
  praise->text = best ? Localization::Localize("best_value", "Best value")
                      : Localization::Localize("most_popular", "Most popular");
}

void WGStoreItem::HandleConnectionClick(bool connected) {
  // Until the first Refresh no store is known, and a tap does nothing.
  if (!storeUIView) return;
  if (!connected) return storeUIView->ShowConnectionRequired();
  // An offer may have ended while the store was open.
  if (!Refresh(*storeUIView)) return object->SetActive(false);
  // The item's own object goes along as the place from which the goods will rise.
  storeUIView->PurchaseItemModel(purchasePack, object);
}

void WGStoreItem::Describe(Members<WGStoreItem>& m) {
  using I = WGStoreItem;
  m.field("picture", &I::picture)
      .field("amount", &I::amount)
      .field("price", &I::price)
      .field("bonusAmount", &I::bonusAmount)
      .field("praise", &I::praise)
      .field("networkedButton", &I::networkedButton);
}
REGISTER(WGStoreItem, StoreItem);
