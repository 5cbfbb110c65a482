#pragma once

// Finds out whether a feature gives the player hints for nothing.
class HintFeatureManager {
 public:
  static bool PlayerEligableFreeHint() { return false; }  // as of the last look
};
