#pragma once

#include "engine/interface/Text.h"
#include "play/pears/GoldenPearsStatView.h"

// The golden pears that the end of a level brought: what the multiplier made of its streaks, or else what a challenging
// level and a pet added to them.
class LevelCompleteGoldenPearsUI : public Component {
 public:
  static void Describe(Members<LevelCompleteGoldenPearsUI>& m);

 private:
  void Start() override;
  Routine PlayMultiplier();

  Ref<SceneObject> multiplierGroup, difficultyGroup, petsGroup;
  Ref<Text> multiplierBonus, difficultyBonus, petsBonus;
  Ref<GoldenCurrencyCollectAnimationInstantiator> pearCollector;
};
