#include "collections/pets/PetRecords.h"

#include "collections/pets/QLRPetsEcon.h"
#include "core/time/DateTimeCheat.h"

bool QLRPetsTimer::IsInitialized() { return Store::Has(key); }

bool QLRPetsTimer::IsDailyBonusFoodReadyToCollect() {
  QLRPetsTimer timer;
  timer.Load();
  TimeSpan elapsed = DateTimeCheat::UtcNow() - std::max(timer.lastDailyBonusUtc, given.Last());
  // The clock has been set back: counted from now on, the wait has an end.
  if (elapsed < TimeSpan()) MarkDailyBonusFoodCollected();
  return elapsed > TimeSpan::FromHours(QLRPetsEcon::dailyBonusFoodTimerHours);
}

void QLRPetsTimer::MarkDailyBonusFoodCollected() {
  QLRPetsTimer timer;
  timer.lastDailyBonusUtc = DateTimeCheat::UtcNow();
  timer.Save();
}

void QLRPetsTimer::Describe(Members<QLRPetsTimer>& m) {
  m.field("lastDailyBonusUtc", &QLRPetsTimer::lastDailyBonusUtc).saved("last_daily_bonus");
}

void LevelTracking::ResetLevelCompleteEvent() {
  hasBonusAlphabetTile = gainedBonusAlphabetTile = hasMovingObject = triggeredMovingObjectSecondChance = false;
  Save();
}

void LevelTracking::Describe(Members<LevelTracking>& m) {
  m.field("hasBonusAlphabetTile", &LevelTracking::hasBonusAlphabetTile)
      .saved("has_alphabet_tile")
      .field("gainedBonusAlphabetTile", &LevelTracking::gainedBonusAlphabetTile)
      .saved("gained_alphabet_tile")
      .field("hasMovingObject", &LevelTracking::hasMovingObject)
      .saved("has_moving_object")
      .field("triggeredMovingObjectSecondChance", &LevelTracking::triggeredMovingObjectSecondChance)
      .saved("triggered_moving_object_second_chance")
      .field("potionsEarned", &LevelTracking::potionsEarned)
      .saved("potions");
}

void LifetimeTracking::Describe(Members<LifetimeTracking>& m) {
  m.field("food", &LifetimeTracking::food).saved("food").field("potions", &LifetimeTracking::potions).saved("potions");
}
