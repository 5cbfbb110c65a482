#pragma once

#include "engine/values/Json.h"

// The player's pets.
class QLRPetsManager {
 public:
  static QLRPetsManager* Instance() { return nullptr; }
  static bool IsFeatureUnlocked() { return false; }
  void AppendLevelCompleteProperties(Json& /*properties*/) {}
  void AppendStreakPearsProperties(Json& /*properties*/) {}
  void TrackLifetimeFoodIncreased(int /*amount*/) {}
  void TrackLifetimePotionsIncreased(int /*amount*/) {}
};
