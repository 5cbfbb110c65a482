#pragma once

#include "daily/goals/ChallengeTask.h"
#include "engine/interface/Text.h"
#include "play/LevelFlyout.h"

// Tells beside the goals' button that one is reached, or which one is the nearest.
class WGChallengeFlyout : public LevelFlyout {
 public:
  void PlayCompleteFlyout();
  void PlayProgressFlyout(const ChallengeTask& task);

  static void Describe(Members<WGChallengeFlyout>& m);

 private:
  void Start() override;
  const char* LeadsTo() const override { return "WGChallengeWindow"; }

  Ref<Text> words;
  float seconds = 5;
};
