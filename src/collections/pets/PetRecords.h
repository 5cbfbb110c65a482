#pragma once

#include "player/JsonProgression.h"
#include "player/SyncedTime.h"

// When the next free food is due.
class QLRPetsTimer : public JsonProgression<QLRPetsTimer> {
 public:
  DateTime lastDailyBonusUtc;                              // the last gift
  static inline const SyncedTime given{"pet_daily_food"};  // the account's last one, on whichever device

  static bool IsInitialized();  // it was ever kept on this device
  static bool IsDailyBonusFoodReadyToCollect();
  static void MarkDailyBonusFoodCollected();

  static void Describe(Members<QLRPetsTimer>& m);

 private:
  static constexpr const char* key = "qlrpet_timer";
  std::string StoreKey() const override { return key; }
};

// What analytics hears of the pets at the end of a level.
class LevelTracking : public JsonProgression<LevelTracking> {
 public:
  bool hasBonusAlphabetTile = false;  // the tile may have come thanks to a pet
  bool gainedBonusAlphabetTile = false;
  bool hasMovingObject = false;
  bool triggeredMovingObjectSecondChance = false;
  int potionsEarned = 0;  // the words that brought some

  void ResetLevelCompleteEvent();  // all but the potions

  static void Describe(Members<LevelTracking>& m);

 private:
  std::string StoreKey() const override { return "qlrpet_level"; }
};

// All that the player has ever got for the pets. A new player has some from the start.
class LifetimeTracking : public JsonProgression<LifetimeTracking> {
 public:
  int food = 10;
  int potions = 500;

  static void Describe(Members<LifetimeTracking>& m);

 private:
  std::string StoreKey() const override { return "qlrpet_lifetime_tracking"; }
};
