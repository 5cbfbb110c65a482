#pragma once

#include <string>

// The daily challenge's levels of the morning and the evening.
class WGDailyChallengeManager {
 public:
  static bool PlayingChallenge() { return false; }
  static void SetPlayingChallenge(bool) {}
  static bool FeatureAvailable() { return false; }  // for this player
  static bool CurrentChallengeComplete() { return false; }
  static std::string GetLevelForTracking() { return {}; }
  static std::string GetStageForTracking() { return {}; }
};
