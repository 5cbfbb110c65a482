#pragma once

#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "engine/controls/Button.h"
#include "engine/interface/Text.h"
#include "packs/CategoriesWindowManager.h"
#include "packs/CategoryCompletionReward.h"

// The prize for so many completed packs. Coins and pears are the player's already; a game is played now.
class CategoryPackCompletionRewardPopup : public CategoriesWindow {
 public:
  void Initialize(const CategoryCompletionReward& reward, int packsCleared);

  static void Describe(Members<CategoryPackCompletionRewardPopup>& m);

 private:
  void OnCollectClick();

  Ref<Text> descriptionLabel, coinAmount, goldenAmount, bonusGameLabel;
  Ref<SceneObject> coinGroup, goldenGroup, bonusGameGroup;
  Ref<Button> collectButton;
  Ref<CurrencyCollectAnimationInstantiator> coinsAnimControl, goldenAnimControl;
  const CategoryCompletionReward* reward = nullptr;
};
