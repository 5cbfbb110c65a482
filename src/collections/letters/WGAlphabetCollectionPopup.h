#pragma once

#include "collections/letters/AlphabetWordRegion.h"
#include "economy/counters/GridCoinCollectAnimationInstantiator.h"
#include "engine/controls/Button.h"
#include "engine/motion/Particles.h"
#include "ui/widgets/ExtraProgress.h"
#include "ui/windows/WGWindow.h"

// The present collection: its words with the letters that are there, the box, and what all of it is worth. When the
// words are full it pays.
class WGAlphabetCollectionPopup : public WGWindow {
 public:
  void SetupWithInfo();  // begins with the page that explains

  static void Describe(Members<WGAlphabetCollectionPopup>& m);

 private:
  void Start() override;
  void ShowPages();
  void ShowInfo(bool shown);
  void Collect();
  Routine Celebrate(Decimal before);

  Ref<SceneObject> mainPage, infoPage;
  Ref<AlphabetWordRegion> wordRegion;
  Ref<SceneObject> boxGroup, coinRewardGroup, petRewardGroup;
  Ref<ExtraProgress> progressSlider;
  Ref<Text> sliderLabel, rewardAmount;
  Ref<Button> collectButton;
  Ref<Particles> coinRain;
  Ref<GridCoinCollectAnimationInstantiator> coinsAnim;
  bool startInfo = false;
};
