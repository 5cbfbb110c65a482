#include "core/app/App.h"
#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "economy/counters/GridCoinCollectAnimationInstantiator.h"
#include "economy/purchases/PurchaseProxy.h"
#include "economy/purchases/PurchasesHandler.h"
#include "economy/store/WGStoreController.h"
#include "economy/store/WGStoreItem.h"
#include "engine/motion/Sequence.h"
#include "offers/bundles/LimitedTimeBundlesManager.h"
#include "player/Player.h"
#include "ui/windows/WGWindow.h"

// Offers the best bundle between two levels. Whoever buys it sees what it brings arrive, and then opens its letters.
class LimitedTimeBundlesPopup : public WGWindow, public IStoreUI {
 public:
  static void Describe(Members<LimitedTimeBundlesPopup>& m) {
    using P = LimitedTimeBundlesPopup;
    m.field("header", &P::header)
        .field("pack", &P::pack)
        .field("coinsAnimControl", &P::coinsAnimControl)
        .field("foodAnimControl", &P::foodAnimControl);
  }

 private:
  void Start() override {
    LimitedTimeBundlesManager::levelsSincePopupShown = 0;
    PurchasesHandler::onPurchaseCompleted.Add(this, &LimitedTimeBundlesPopup::OnPurchaseCompleted);
    RefreshPackItemDisplays();
  }

  void RefreshPackItemDisplays() override {
    if (isBuying) return;
    std::vector<Json> available = LimitedTimeBundlesManager::GetAvailableBundles();
    if (available.empty()) return CloseWindow();
    pack->purchasePack = PurchaseModel(available.back());
    pack->Refresh(*this);
    header->Refresh(*this);
  }

  void ShowConnectionRequired() override { GiveWayTo(WGMessagePopup::ShowInternetRequired({}, true)); }

  void PurchaseItemModel(const PurchaseModel& bundle, SceneObject*) override {
    if (std::exchange(isBuying, true)) return;
    PurchaseProxy::SetPurchasePoint(TrackerPurchasePoints::Limited_Time_Bundle_Interstitial_Popup);
    WGStoreController::Instance()->Purchase(bundle, {this, &LimitedTimeBundlesPopup::OnPurchaseFailed});
  }

  void OnPurchaseFailed(Message message) {
    if (std::exchange(isBuying, false)) GiveWayTo(WGMessagePopup::Show(std::move(message), true));
  }

  // The player has it all by now; the counters only catch up.
  void OnPurchaseCompleted(const PurchaseModel& purchase) {
    if (purchase.internalId != pack->purchasePack.internalId) return;
    Action_OnClose = LimitedTimeBundlesManager::OpenLetters;
    Decimal coins = purchase.Credits(), balance = App::Player().Credits();
    coinsAnimControl->onComplete = {this, &LimitedTimeBundlesPopup::CloseWindow};
    coinsAnimControl->Play(balance - coins, balance);
    Sequence(this).Interval(0.5f).Call([this, gained = static_cast<int>(purchase.PetsFood())] {
      int food = App::Player().Food();
      foodAnimControl->Play(food - gained, food);
    });
  }

  Ref<StoreItem> header;
  Ref<WGStoreItem> pack;
  Ref<GridCoinCollectAnimationInstantiator> coinsAnimControl;
  Ref<CurrencyCollectAnimationInstantiator> foodAnimControl;
  bool isBuying = false;
};
REGISTER(LimitedTimeBundlesPopup, WGWindow);
