#pragma once

// The daily challenge's levels of the morning and the evening.
class WGDailyChallengeManager {
 public:
  static bool PlayingChallenge() { return false; }
};
