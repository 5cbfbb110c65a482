// Where players find the starter pack: in a window, in levels and in the store.

#include "economy/purchases/PurchasesHandler.h"
#include "economy/store/WGStoreItem.h"
#include "offers/WGOfferPopup.h"
#include "offers/WGStarterPackController.h"
#include "ui/Localization.h"

class WGStarterPackPopup : public WGOfferPopup {
  void Start() override {
    WGStarterPackController::wasShown = true;
    WGStarterPackController::SetTimeShown();
    WGOfferPopup::Start();
  }
  std::optional<PurchaseModel> Offer() const override {
    auto pack = WGStarterPackController::GetStarterPack();
    if (pack) pack->trackerPurchasePoint = WGStarterPackController::accessPoint;
    return pack;
  }
  std::string Words() const override {
    return Localization::Localize("starter_pack_info", "Get {0} Coins and NO ADS for Only {1}");
  }
  DateTime EndsAt() const override { return WGStarterPackController::EndsAt(); }
};
REGISTER(WGStarterPackPopup, WGOfferPopup);

// Hangs beside the wheel in the place of free coins.
class WGStarterPackButton : public Component {
 public:
  static void Describe(Members<WGStarterPackButton>& m) {
    m.field("button", &WGStarterPackButton::button).field("timeLeft", &WGStarterPackButton::timeLeft);
  }

 private:
  void Created() override {
    button->clicked.Add({this, [] { WGStarterPackController::Show(TrackerPurchasePoints::StarterPackGameplay); }});
    PurchasesHandler::onPurchaseCompleted.Add(this, &WGStarterPackButton::ShowIfRelevant);
    ShowIfRelevant();
  }
  void ShowIfRelevant() {
    bool relevant = WGStarterPackController::FeatureRelevant();
    button->object->SetActive(relevant);
    if (relevant) {
      WGStarterPackController::SetTimeShown();
      timeLeft->RunTo(WGStarterPackController::EndsAt(), {this, &WGStarterPackButton::ShowIfRelevant});
    }
    StarterPackChecked::Run();
  }

  Ref<Button> button;
  Ref<Countdown> timeLeft;
};
REGISTER(WGStarterPackButton, Component);

class WGStarterPackStoreItem : public WGStoreItem {
 public:
  static void Describe(Members<WGStarterPackStoreItem>& m) { m.field("timeLeft", &WGStarterPackStoreItem::timeLeft); }

 private:
  bool Refresh(IStoreUI& store) override {
    auto pack = WGStarterPackController::GetStarterPack();
    if (!pack) return false;
    purchasePack = *pack;
    timeLeft->RunTo(WGStarterPackController::EndsAt(), {this, [this] { object->SetActive(false); }});
    return WGStoreItem::Refresh(store);
  }

  Ref<Countdown> timeLeft;
};
REGISTER(WGStarterPackStoreItem, WGStoreItem);

static const StoreEntry item(StoreBlock::Coins, StorePlace::Offers, "ui/offers/StarterPackItem");
