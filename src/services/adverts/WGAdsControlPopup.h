#pragma once

#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "economy/purchases/PurchaseModel.h"
#include "services/adverts/AdsUIController.h"
#include "ui/buttons/PaneNetworkedButton.h"
#include "ui/widgets/Countdown.h"
#include "ui/windows/WGMessagePopup.h"
#include "ui/windows/WGWindowManager.h"

// How to be rid of adverts: five videos bring a day without, a small purchase all that is to come.
class WGAdsControlPopup : public WGWindow {
 public:
  static WGAdsControlPopup* Open(HeyZapAdTag tag);
  static WGAdsControlPopup* OpenFromMenu();
  void InitEntryTag(HeyZapAdTag tag);  // by whoever opens it: where it was

  static void Describe(Members<WGAdsControlPopup>& m);

 private:
  void Created() override;
  void UpdateUI();
  void OnClick_WatchVideo(bool connected);
  void OnVideoWatched();
  void OnClick_NoAds(bool connected);
  void OnPurchaseCompleted(const PurchaseModel& package);
  void OnPurchaseNoAdsPackFailed(Message message);

  Ref<PaneNetworkedButton> purchaseButton, watchButton;
  Ref<Text> noAdsButtonTextTop, noAdsButtonPriceText, xMonthNoAds, xHoursNoAds, watchButtonText;
  Ref<Countdown> noAdsTimer;
  Ref<SceneObject> timerGroup, noAdsGroup;
  Ref<CurrencyCollectAnimationInstantiator> coinsAnim;
  std::vector<Ref<SceneObject>> lights;  // one for each video

  HeyZapAdTag initTag = HeyZapAdTag::unknown;
  TrackerPurchasePoints currentEntryPoint = TrackerPurchasePoints::Unknown;
  std::optional<PurchaseModel> noAdsPackage;
};
