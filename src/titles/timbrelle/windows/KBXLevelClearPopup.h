#pragma once

#include "economy/counters/GridCoinCollectAnimationInstantiator.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Text.h"
#include "ui/widgets/ExtraProgress.h"
#include "ui/windows/WGWindow.h"

namespace Cubrix {
// A won level: how far the chapter has come, and its coins once it is complete.
class KBXLevelClearPopup : public WGWindow {
 public:
  static void Open(int finishedLevel);
  static void OweChapterReward();  // the player has them from now on, whatever becomes of the window
  static void PayChapterReward();  // when that doesn't come

  static void Describe(Members<KBXLevelClearPopup>& m);

 private:
  void ShowLevel(int finishedLevel);
  void Start() override;
  void Disabled() override;
  void ShowProgress(float share);
  void SkipAhead() { arrival.Complete(); }  // a touch is enough for whoever has seen it
  void OnCollectPressed();
  void OnContinuePressed();

  Ref<Text> chapterIndexText, rewardAmountText, chapterProgressBarText;
  Ref<ExtraProgress> chapterProgressBar;
  Ref<SceneObject> levelClearContent, chapterClearContent, offer;
  Ref<GridCoinCollectAnimationInstantiator> coinAnimation;
  Ref<CanvasGroup> background, contentGroup, continueCanvasGroup;
  Tween arrival;
  float from = 0, to = 0;  // shares of the chapter
};
}  // namespace Cubrix
