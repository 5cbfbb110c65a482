#pragma once

#include "daily/goals/WGChallengeController.h"
#include "engine/motion/Particles.h"
#include "ui/buttons/MyButton.h"

// The way to the goals, beside the level's wheel. It sparkles with each step towards one and shakes when one is
// reached.
class WGChallengeButton : public MyButton {
 public:
  void OnButtonClick() override;

  static void Describe(Members<WGChallengeButton>& m);

 private:
  void Created() override;
  void OnProgress(bool reached, ChallengeType);
  void ShowNews();  // a prize waits

  Ref<Particles> challengeProgressParticle;
  Ref<SceneObject> news;
  bool hasShownCompletedThisScene = false;
};
