#pragma once

#include "daily/goals/ChallengeTask.h"
#include "economy/counters/GridCoinCollectAnimationInstantiator.h"
#include "ui/windows/WGWindow.h"

class WGChallengeProgressDisplay;

// The list of the goals. What is reached can be collected here.
class WGChallengeWindow : public WGWindow {
 public:
  void SetupUI();
  void OnClickCollect(ChallengeType kind);

  static void Describe(Members<WGChallengeWindow>& m);

 private:
  void Enabled() override;
  void OnCollectComplete();

  Ref<WGChallengeProgressDisplay> row;  // one to copy
  Ref<SceneObject> checkLaterMessage;
  Ref<GridCoinCollectAnimationInstantiator> gridCoinAnimator;
  std::map<ChallengeType, Ref<WGChallengeProgressDisplay>> progressDisplays;
  bool waitForAnimation = false;
};
