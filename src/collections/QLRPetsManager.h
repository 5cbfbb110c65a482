#pragma once

// The player's pets.
class QLRPetsManager {
 public:
  static QLRPetsManager* Instance() { return nullptr; }
  static bool IsFeatureUnlocked() { return false; }
  void TrackLifetimeFoodIncreased(int /*amount*/) {}
  void TrackLifetimePotionsIncreased(int /*amount*/) {}
};
