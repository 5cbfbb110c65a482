#pragma once

#include "engine/values/Json.h"

enum class QLRPetsPassiveAbility { DECREASE_HINT_COST, INCREASE_GOLDEN_PEARS_FROM_STREAKS };

// The player's pets.
class QLRPetsManager {
 public:
  static QLRPetsManager* Instance() { return nullptr; }
  static bool IsFeatureUnlocked() { return false; }
  bool IsReinstall() const { return false; }         // the server knows pets that this device has not got yet
  void CheckNonAccumulativePetsUnlockCondition() {}  // may bring a new pet
  void CheckTimer() {}                               // may bring free food
  static bool IsActive(QLRPetsPassiveAbility) { return false; }  // its pet is there and fed
  static int GetLevelCurveModifier(QLRPetsPassiveAbility) { return 0; }
  static float CachedValueModifier(QLRPetsPassiveAbility) { return 0; }  // what its pet has brought last
  void AppendLevelCompleteProperties(Json& /*properties*/) {}
  void AppendStreakPearsProperties(Json& /*properties*/) {}
  void TrackLifetimeFoodIncreased(int /*amount*/) {}
  void TrackLifetimePotionsIncreased(int /*amount*/) {}
};

// What the active pet does in a level.
class QLRPetsManagerGameplay {
 public:
  static QLRPetsManagerGameplay* Instance() { return nullptr; }
  bool ShouldSaveStreak() const { return false; }
};
