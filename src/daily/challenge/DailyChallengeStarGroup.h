#pragma once

#include "engine/interface/Image.h"

// A row of stars, or of suns and moons, as many of them filled as the player has won.
class DailyChallengeStarGroup : public Component {
 public:
  void Setup(int stars);

  static void Describe(Members<DailyChallengeStarGroup>& m) {
    m.field("starFill", &DailyChallengeStarGroup::starFill).field("starEmpty", &DailyChallengeStarGroup::starEmpty);
  }

  std::string starFill, starEmpty;  // pictures
};
