/*
 * Works out a coin pack for a returning buyer and shows it as an item among the store's coins.
 * DetermineFeaturedOfferPack checks the player, gathers the coin packs by price and lets Choose
 * pick one, then adds bonus coins and an instruction that marks the pack. The listener on
 * completed purchases looks for that mark and stores the time, which IsPausing reads to hold the
 * next offer back.
 */
#include "offers/FeaturedOfferManager.h"

#include <algorithm>
#include <cmath>

#include "core/app/App.h"
#include "core/time/DateTimeCheat.h"
#include "economy/GameEcon.h"
#include "economy/purchases/PurchasesHandler.h"
#include "economy/store/WGStoreController.h"
#include "economy/store/WGStoreItem.h"
#include "engine/storage/Store.h"
#include "engine/values/Format.h"
#include "player/Player.h"
#include "ui/Localization.h"

namespace {
constexpr const char* lastPurchaseKey = "fo_l_p";

// Without a stored time, or with one that cannot be parsed, there is no pause. With a delay of 3
// days, a purchase on the 1st at noon holds offers back until the 4th at noon.
bool IsPausing() {
  DateTime last;
  return DateTime::Parse(Store::GetText(lastPurchaseKey), last) &&
         DateTimeCheat::UtcNow() < last.AddDays(FeaturedOfferManager::postPurchaseDelayDays);
}

// Needs packs that are sorted by price and not empty, and a last price above zero. With packs at
// 5, 10 and 20, an average of 9 and a last price of 10 lie 10% apart, under the limit of 20%, so
// the pack at 20 is chosen. Who already pays for the dearest gets the dearest again.
PurchaseModel Choose(const std::vector<PurchaseModel>& packs, float average, float last) {
  if (std::abs(average - last) / last < static_cast<float>(FeaturedOfferManager::purchasePercent) / 100) {
    // The half cent keeps float rounding from making the same price look dearer.
    auto dearer = std::ranges::find_if(packs, [&](auto& pack) { return pack.salePrice > last + 0.005f; });
    PurchaseModel next = dearer == packs.end() ? packs.back() : *dearer;
    next.AddTrackingInfo("Feature Offer Determined", "Next Higher");
    return next;
  }
  // An average of 4 and a last price of 10 lie 60% apart, so the pack nearest to 10 is taken.
  float usual = std::max(average, last);
  PurchaseModel nearest =
      *std::ranges::min_element(packs, {}, [&](auto& pack) { return std::abs(usual - pack.salePrice); });
  nearest.AddTrackingInfo("Feature Offer Determined", "Current Highest");
  return nearest;
}

// Wherever it is completed, as at the start after a crash.
const bool listens = [] {
  PurchasesHandler::onPurchaseCompleted.Add([](const PurchaseModel& purchase) {
    if (purchase.ContainsInstruction(PurchaseCommands::Featured_Offer))
      Store::SetText(lastPurchaseKey, DateTimeCheat::UtcNow().ToText());
  });
  return true;
}();
}  // namespace

std::optional<PurchaseModel> FeaturedOfferManager::DetermineFeaturedOfferPack() {
  const Player& player = App::Player();
  if (player.numPurchase < minimumPurchases || player.lastItemPrice <= 0 || IsPausing()) return {};
  std::vector<PurchaseModel> packs = WGStoreController::RetrievePurchasePacks();
  std::erase_if(packs, [](auto& pack) { return pack.internalId.find("credits") == std::string::npos; });
  if (packs.empty()) return {};
  std::ranges::sort(packs, {}, &PurchaseModel::salePrice);

  PurchaseModel offer = Choose(packs, player.transactionsAverageAmount, player.lastItemPrice);
  // At 10 percent, a pack of 5000 coins brings 500 more.
  offer.AddReward("credits", offer.Credits() * bonusCoinsPercent / 100);
  offer.AddInstruction(PurchaseCommands::Featured_Offer);
  return offer;
}

// Stands above the other coins.
class FeaturedOfferStoreItem : public WGStoreItem {
 public:
  static void Describe(Members<FeaturedOfferStoreItem>& m) {
    m.field("percentDiscount", &FeaturedOfferStoreItem::percentDiscount);
  }

 private:
  bool Refresh(IStoreUI& store) override {
    auto offer = FeaturedOfferManager::DetermineFeaturedOfferPack();
    if (!offer) return false;
    purchasePack = *offer;
    percentDiscount->object->Parent()->SetActive(FeaturedOfferManager::bonusCoinsPercent > 0);
    percentDiscount->text = FormatText(Localization::Localize("x_percent_bonus_upper", "{0}% BONUS"),
                                       FeaturedOfferManager::bonusCoinsPercent);
    return WGStoreItem::Refresh(store);
  }

  Ref<Text> percentDiscount;
};
REGISTER(FeaturedOfferStoreItem, WGStoreItem);

static const StoreEntry featured(StoreBlock::Coins, StorePlace::Offers, "ui/offers/FeaturedOfferItem");
