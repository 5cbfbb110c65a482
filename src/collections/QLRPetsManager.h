#pragma once

// The player's pets.
class QLRPetsManager {
 public:
  static bool IsFeatureUnlocked() { return false; }
};
