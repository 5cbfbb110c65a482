#pragma once

#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Text.h"
#include "ui/widgets/ExtraProgress.h"

// How far the pack in play is: five parts, of which the first four are worth coins and the last completes it.
class CategoryPackProgressMeter : public Component {
 public:
  void ShowLevelCompleteAnimation(float startDelay, bool chapterCompleted, Action onComplete);
  void Hide(float seconds);

  static void Describe(Members<CategoryPackProgressMeter>& m);

 private:
  Ref<CanvasGroup> meterCanvasGroup;
  Ref<ExtraProgress> progressMeter;
  Ref<Text> meterName;
  Ref<SceneObject> goalImage;
  std::vector<Ref<SceneObject>> meterCoins, meterTicks;
};
