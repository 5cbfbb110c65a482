#pragma once

#include <string>

// The daily challenge's levels of the morning and the evening.
class WGDailyChallengeManager {
 public:
  static bool PlayingChallenge() { return false; }
  static void SetPlayingChallenge(bool) {}
  static std::string GetLevelForTracking() { return {}; }
  static std::string GetStageForTracking() { return {}; }
};
