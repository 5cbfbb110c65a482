#pragma once

#include "collections/pets/QLRPetInfo.h"
#include "player/JsonProgression.h"

enum class PetStatus { LOCKED, ACTIVE, INACTIVE };

inline auto Names(PetStatus) {
  return std::to_array<std::pair<std::string_view, PetStatus>>(
      {{"LOCKED", PetStatus::LOCKED}, {"ACTIVE", PetStatus::ACTIVE}, {"INACTIVE", PetStatus::INACTIVE}});
}

// One of the player's pets: locked until its condition is met, active while it is fed, and hungry in between. What
// changes it here is kept with the next Save.
class QLRPet : public JsonProgression<QLRPet> {
 public:
  explicit QLRPet(const QLRPetInfo& info) : info(&info) {}

  const QLRPetInfo* info;
  int levelIndex = -1;  // from 0 once it is there
  bool unlocked = false;
  DateTime unlockedTime, lastFedUtcTime, lastTriggeredUtcTime;  // the first moment of time: never
  int potionsProgressTowardsNextLevel = 0;
  int progressTowardsUnlock = 0;
  int abilityTriggeredCount = 0;  // the tries that count towards its limit
  float cachedValueModifier = 0;  // what it brought last, to be shown

  static inline bool hackUseMinutes = false;  // a pet is hungry after so many minutes, not hours

  std::string Name() const;
  bool IsUnlockConditionMet() const { return progressTowardsUnlock >= info->unlockConditionNum; }
  TimeSpan TimeCountdownToNextFeed() const;  // 0 or less when it is hungry
  bool IsActive() const { return unlocked && TimeCountdownToNextFeed() > TimeSpan(); }
  bool IsHungry() const { return unlocked && !IsActive(); }
  PetStatus GetStatus() const;
  bool CanTriggerAbility() const { return info->triggerLimit == 0 || abilityTriggeredCount < info->triggerLimit; }
  bool IsMaxLevel() const { return levelIndex + 1 == info->maxLevel; }

  void MarkUnlocked();
  void MarkFed();
  void MarkTriggered();
  void ForgetFutureMeal();  // the clock has been set back: it is hungry, and saved

  void Load() override;
  static void Describe(Members<QLRPet>& m);

 private:
  std::string StoreKey() const override { return "qlrpet_" + Name(); }
};
