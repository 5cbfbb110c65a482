#pragma once

#include <map>

#include "economy/GameEcon.h"
#include "titles/critterly/pets/CritterType.h"

namespace Critterly {
// What levels are made of when the device makes them: percentages, and counts from least to most.
struct LevelTuning {
  int levelColumnCountMin = 3, levelColumnCountMax = 6;
  int columnHeightMin = 2, columnHeightMax = 7;
  int petsInPlayMin = 2, petsInPlayMax = 3;
  int additionalPetsMin = 0, additionalPetsMax = 5;
  float forcedSymmetryPercentage = 50;
  int minimumUsableTiles = 11;  // with neither crate nor web
  float tileChanceNormal = 70, tileChanceCrate = 15, tileChanceBalloon = 15, tileChanceSpiderweb = 8;

  static void Describe(Members<LevelTuning>& m);
};

// Critterly's prices, chances and tables. The first group is tuned by the server.
class CRVGameEcon : public GameEcon {
 public:
  CRVGameEcon();
  void ReadFromKnobs() override;

  static inline int shelterCapacity = 12;
  static inline int commonPetChance = 55, uncommonPetChance = 34, rarePetChance = 9, ultraRarePetChance = 2;  // weights
  static inline int uncommonMoveTime = 4, rareMoveTime = 3, ultraRareMoveTime = 2;
  static inline int pickupInterval = 2;  // hours
  static constexpr int commonMoveTime = 5;
  static TimeSpan PickupInterval() { return TimeSpan::FromHours(pickupInterval); }
  static constexpr int shelterFullPurchaseBonus = 280;

  static int GetPetTypePickupValue(CritterType type);
  // How many pets the level of that number asks for, for whoever makes the first 120.
  static const std::map<int, int>& PetRequiredDictionary();

  // Lives.
  static constexpr int maxPlayerLives = 5, lifeRechargeTimeMins = 15, maxLivesCost = 195;

  // Helpers cost nothing in the first levels.
  static constexpr int bringBackPetCost = 250, freePowerupsLevelLimit = 20;
  static int PowerupCostRefresh() { return PowerupCost(); }
  static int PowerupCostAddColumn() { return PowerupCost(); }
  static int PowerupCostWordHint() { return PowerupCost(); }

  static constexpr int howToPlayButtonLevelLimit = 50;  // from which on its button is gone

  // Chapters.
  static constexpr int levelsPerChapter = 10;
  static int GetCurrentChapter(int level);
  static bool IsLastLevelInChapter(int level) { return level >= 0 && level % levelsPerChapter == 0; }
  static int GetLastLevelInChapter(int chapter) { return chapter < 1 ? 0 : chapter * levelsPerChapter; }
  // What the boxes at a chapter's end hold: whoever has fewer coins gets more.
  static int ChapterReward(const Decimal& balance, int box);

  static const LevelTuning& Levels();

 private:
  static int PowerupCost();
};
}  // namespace Critterly
