/*
 * Collecting, declining the video and closing all end in paying the same debt, which a watched
 * video has raised beforehand.
 */
#pragma once

#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "ui/buttons/PaneNetworkedButton.h"
#include "ui/windows/WGFlyoutManager.h"

// Hands out the coins of a chapter, maybe twice as many for a video.
class QZARewardPopup : public WGFlyoutWindow {
 public:
  static void Describe(Members<QZARewardPopup>& m);

 private:
  void Enabled() override;
  void Disabled() override;

  void UpdateRewardUI();
  bool IsEligibleForDoubleCoins() const;
  void OnClick_DoubleCoinsButton(bool connected);
  void OnVideoWatched();
  void CollectReward();

  Ref<Button> collectButton, noThanksButton;
  Ref<PaneNetworkedButton> doubleCoinsButton;
  Ref<CurrencyCollectAnimationInstantiator> animator;
  Ref<TweenCoinsText> rewardText;
  Ref<Text> levelText;
  // Once set it ends the offer, so a second video can't double the coins again.
  bool wasDoubled = false;
};
