// How bundles look in the store, and in their own window.

#include <algorithm>
#include <cstdlib>

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/store/WGStoreItem.h"
#include "engine/values/Format.h"
#include "offers/Prices.h"
#include "offers/bundles/LimitedTimeBundlesManager.h"
#include "ui/Localization.h"
#include "ui/widgets/Countdown.h"

// Stands above them: what they are worth, and how long they are there.
class LimitedTimeBundlesHeader : public StoreItem {
 public:
  static void Describe(Members<LimitedTimeBundlesHeader>& m) {
    m.field("description", &LimitedTimeBundlesHeader::description)
        .field("timeRemaining", &LimitedTimeBundlesHeader::timeRemaining);
  }

 private:
  bool Refresh(IStoreUI& store) override {
    if (!LimitedTimeBundlesManager::HaveBundlesToShow()) return false;
    description->text = FormatText(Localization::Localize("get_x_pct_more_free_upper", "GET {0}% MORE FREE!"),
                                   LimitedTimeBundlesManager::GetHighestExtraDisplay());
    timeRemaining->RunTo(LimitedTimeBundlesManager::GetCurrentOfferEndTime(),
                         {this, [&store] { store.RefreshPackItemDisplays(); }});
    return true;
  }

  Ref<Text> description;
  Ref<Countdown> timeRemaining;
};
REGISTER(LimitedTimeBundlesHeader, StoreItem);

class LimitedTimeBundlePackDisplay : public WGStoreItem {
 public:
  static void Describe(Members<LimitedTimeBundlePackDisplay>& m) {
    using D = LimitedTimeBundlePackDisplay;
    m.field("packTitle", &D::packTitle)
        .field("amountFood", &D::amountFood)
        .field("tileAmounts", &D::tileAmounts)
        .field("priceValue", &D::priceValue)
        .field("limitedPurchase", &D::limitedPurchase)
        .field("percentMore", &D::percentMore)
        .field("hotBorder", &D::hotBorder)
        .field("bestBorder", &D::bestBorder);
  }

 private:
  bool Refresh(IStoreUI& store) override {
    std::vector<Json> available = LimitedTimeBundlesManager::GetAvailableBundles();
    auto isThis = [this](const Json& bundle) { return bundle["id"].AsText() == purchasePack.internalId; };
    auto found = std::ranges::find_if(available, isThis);
    if (found == available.end()) return false;
    const Json& bundle = *found;

    static const std::map<std::string, Phrase> titles = {
        {"id_bundles4", Phrase{"medium_collector_bundle_upper", "COLLECTOR'S BUNDLE"}}};
    if (auto title = titles.find(purchasePack.internalId); title != titles.end())
      packTitle->text = title->second.Localized();
    amountFood->text = purchasePack.PetsFood().ToText();
    for (auto& [rarity, amount] : tileAmounts) {
      amount->object->Parent()->SetActive(bundle.Has(rarity));
      amount->text = bundle[rarity].ToText();
    }
    priceValue->text = FormatText(Localization::Localize("bundle_worth_x", "Worth {0}"),
                                  AsPricedLike(purchasePack, std::strtof(bundle["total"].AsText().c_str(), nullptr)));
    limitedPurchase->text = FormatText(
        "{0} {1}/{2}", Localization::Localize("limited_purchase", "Limited Purchase"),
        LimitedTimeBundlesManager::GetCurrentCountOfBundlePurchase(purchasePack.internalId), bundle["pur_cap"].AsInt());

    if (percentMore) ShowRank(bundle, found - available.begin(), available.end() - found);
    return WGStoreItem::Refresh(store);
  }

  // In the store the best one is the last; of more than two the second is marked as well.
  void ShowRank(const Json& bundle, int64_t place, int64_t left) {
    bool isBest = left == 1, isHot = place == 1 && !isBest;
    bestBorder->SetActive(isBest);
    hotBorder->SetActive(isHot);
    percentMore->object->Parent()->SetActive(isBest || isHot);
    percentMore->text = App::Gameplay().StoreBonusAmountText(Decimal(bundle["xtra"].AsInt()) / 100);
  }

  Ref<Text> packTitle, amountFood;
  std::map<std::string, Ref<Text>> tileAmounts;  // by the rarity of the letters
  Ref<Text> priceValue, limitedPurchase;
  Ref<Text> percentMore;  // on a tag; this and the borders are only in the store
  Ref<SceneObject> hotBorder, bestBorder;
};
REGISTER(LimitedTimeBundlePackDisplay, WGStoreItem);

static const StoreEntry header(StoreBlock::Bundles, StorePlace::Offers, "ui/bundles/Header");
static const StoreEntry bundles(StoreBlock::Bundles, "ui/bundles/store", [] {
  auto& all = LimitedTimeBundlesManager::GetAllBundles();
  return std::vector<PurchaseModel>(all.begin(), all.end());
});
