#pragma once

#include <string>

#include "economy/purchases/PurchaseProxy.h"
#include "engine/objects/Callback.h"

class SceneObject;

enum class HeyZapAdTag {
  None,
  rewarded_ads_control_auto = 1,
  rewarded_popup_auto = 4,
  rewarded_level_complete = 12,
  rewarded_ads_control_level_complete = 24
};
enum class InterstitialContext { OnLevelComplete };
enum class CurrencyRewardType { Coins, Gems };

// The adverts' way onto the screen.
class AdsUIController {
 public:
  static AdsUIController* Instance() { return nullptr; }
  static void ShowInterstitial(InterstitialContext) {}
  void HandlePurchase() {}

  // Of the level's hint buttons; none outside of levels, or where a title lacks one.
  static SceneObject* HintButtonGroup();
  static SceneObject* MegaHintButtonGroup();
  static SceneObject* PickerHintButtonGroup();
  static inline CallbackList<> onAdToggled;       // the banner has come or gone
  static float GetBannerAdHeight() { return 0; }  // in design units

  // True when a video has started; how it ended is posted as "OnVideoResponse".
  static bool ShowIncentivizedVideo(HeyZapAdTag) { return false; }

  // The deals that greet the player, each once.
  static bool CanShowFreeHintPopup() { return false; }
  static bool CanShowAdsControlPopup(bool /*adWaterfallOn*/) { return false; }

  // The deals after a level.
  static bool CanShowPostLevelOffer() { return false; }  // the last one was some levels ago
  static bool CanShowPostLevelRewardedVideo(int /*playerLevel*/) { return false; }
  static bool CanShowPostLevelAdsControlOffer(int /*playerLevel*/) { return false; }
  static void SawPostLevelOffer() {}

  void TryShowPromptVideo(TrackerPurchasePoints) {}
  static HeyZapAdTag GetTagForPurchasePoint(TrackerPurchasePoints) { return HeyZapAdTag::None; }
  static std::string GetFreeCoinsEventForPurchasePoint(TrackerPurchasePoints) { return {}; }
};
