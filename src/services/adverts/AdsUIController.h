#pragma once

#include <string>

#include "core/scenes/SceneType.h"
#include "core/singletons/MonoSingleton.h"
#include "economy/purchases/PurchaseProxy.h"
#include "services/adverts/AdsManager.h"
#include "services/adverts/HeyZapAdTag.h"

enum class CurrencyRewardType { Coins, Gems };

// The adverts' way onto the screen, and the only one that screens need. Who offers something for a video writes:
//   button->object->SetActive(AdsUIController::CanShowIncentivizedVideo());
//   …
//   AdsUIController::ShowIncentivizedVideo(HeyZapAdTag::rewarded_popup_db, false, {this, &Bonus::OnVideoWatched});
class AdsUIController : public MonoSingleton<AdsUIController> {
 public:
  // A video that pays. `adCapExempt`: it also shows to those who have seen enough of them today.
  static bool VideoAdsAllowed() { return AdsManager::VideoEnabledAndUnlocked(); }
  static bool CanShowIncentivizedVideo(bool adCapExempt = false);  // one is ready, and this player may see it
  // True when one begins. `watched` is called when it has earned its reward, before the player is back in the game:
  // save the reward there. After one that is closed early nobody is called. "OnVideoResponse" tells everybody else.
  static bool ShowIncentivizedVideo(HeyZapAdTag tag, bool adCapExempt = false, Callback<> watched = {});

  static void TellThereIsNoVideo(bool connected);  // before whatever window is open

  // A page between two things; whether one shows.
  static bool ShowInterstitial(InterstitialContext context);

  // The strip along the lower edge of levels. It lies over the whole game, so whatever reaches down there sends it away
  // meanwhile: a window with an AdsUIControllerHideBannerComponent.
  static void ShowOrHideBanner();
  static void SetBannerAdsUnblocked(bool unblocked) { bannerBlocks += unblocked ? -1 : 1; }
  static bool BannerAdsBlockedByUI() { return bannerBlocks > 0; }
  static float GetBannerAdHeight();          // in design units
  static inline CallbackList<> onAdToggled;  // it has come or gone

  void HandlePurchase();
  static void AdControlVideoWatched() { ShowOrHideBanner(); }

  // The deals that greet the player, each once, and only when a video can be watched.
  static bool CanShowFreeHintPopup();
  static void SawFreeHint();
  static bool CanShowAdsControlPopup(bool adWaterfallOn);  // a row of offers may bring it again
  static void SawAdsControl();

  // The deals after a level.
  static bool CanShowPostLevelOffer();  // the last one was some levels ago
  static bool CanShowPostLevelRewardedVideo(int playerLevel);
  static bool CanShowPostLevelAdsControlOffer(int playerLevel);
  static void SawPostLevelOffer();

  // Free coins for whoever leaves the store without buying, or lacks coins elsewhere.
  void TryShowPromptVideo(TrackerPurchasePoints entryPoint);
  static HeyZapAdTag GetTagForPurchasePoint(TrackerPurchasePoints entryPoint);
  static std::string GetFreeCoinsEventForPurchasePoint(TrackerPurchasePoints entryPoint);

  static void Describe(Members<AdsUIController>& m);

 private:
  void InitMonoSingleton() override;
  void Start() override;
  void Refresh();
  void OnPaused(bool paused);
  void OnReturned();
  void OnVideoRewarded();

  static inline int bannerBlocks = 0;
  Callback<> onWatched;  // of whoever has asked for the last video
};

// Sends the strip away while its object is there.
class AdsUIControllerHideBannerComponent : public Component {
  void Enabled() override;
  void Disabled() override;
};
