#include "collections/pets/QLRPet.h"

#include "collections/pets/QLRPetsEcon.h"
#include "core/time/DateTimeCheat.h"
#include "engine/values/EnumNames.h"

std::string QLRPet::Name() const { return std::string(EnumNames::Of(info->name)); }

TimeSpan QLRPet::TimeCountdownToNextFeed() const {
  int lasts = QLRPetsEcon::fedDurationHours;
  TimeSpan fed = hackUseMinutes ? TimeSpan::FromMinutes(lasts) : TimeSpan::FromHours(lasts);
  return lastFedUtcTime + fed - DateTimeCheat::UtcNow();
}

PetStatus QLRPet::GetStatus() const {
  if (!unlocked) return PetStatus::LOCKED;
  return IsActive() ? PetStatus::ACTIVE : PetStatus::INACTIVE;
}

void QLRPet::MarkUnlocked() {
  unlocked = true;
  levelIndex = 0;
  unlockedTime = DateTimeCheat::UtcNow();
}

void QLRPet::MarkFed() { lastFedUtcTime = DateTimeCheat::UtcNow(); }
void QLRPet::MarkTriggered() { lastTriggeredUtcTime = DateTimeCheat::UtcNow(); }

void QLRPet::ForgetFutureMeal() {
  if (lastFedUtcTime <= DateTimeCheat::UtcNow()) return;
  lastFedUtcTime = {};
  Save();
}

// Levels index tables, so none beyond them may come in.
void QLRPet::Load() {
  JsonProgression::Load();
  levelIndex = std::clamp(levelIndex, unlocked ? 0 : -1, info->maxLevel - 1);
}

void QLRPet::Describe(Members<QLRPet>& m) {
  m.field("levelIndex", &QLRPet::levelIndex)
      .saved("level")
      .field("unlocked", &QLRPet::unlocked)
      .saved("unlocked")
      .field("unlockedTime", &QLRPet::unlockedTime)
      .saved("unlocked_time")
      .field("lastFedUtcTime", &QLRPet::lastFedUtcTime)
      .saved("lastFed")
      .field("lastTriggeredUtcTime", &QLRPet::lastTriggeredUtcTime)
      .saved("lastTriggered")
      .field("potionsProgressTowardsNextLevel", &QLRPet::potionsProgressTowardsNextLevel)
      .saved("potions_progress")
      .field("progressTowardsUnlock", &QLRPet::progressTowardsUnlock)
      .saved("unlock_progress")
      .field("abilityTriggeredCount", &QLRPet::abilityTriggeredCount)
      .saved("ability_triggered_count");
}
