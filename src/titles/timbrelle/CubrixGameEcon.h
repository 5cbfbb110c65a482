#pragma once

#include "economy/GameEcon.h"
#include "economy/Knob.h"
#include "titles/timbrelle/board/BlockGame.h"

namespace Cubrix {
struct GoalWeight {
  GoalType type;
  int weight, max;  // how often in a chapter
  int themeWeight = 0;
};

// What the server may tune in Timbrelle, and the tables that stay as they are.
class CubrixGameEcon : public GameEcon {
 public:
  CubrixGameEcon();
  void ReadFromKnobs() override;

  // Chapters that are made on the device.
  static constexpr int levelsPerChapter = 10;
  static constexpr int normalGridsPerChapter = 3;  // levels on the plain board
  static constexpr int noThemeMechanicWeight = 100, themeMechanicWeightMultiplier = 100;
  static constexpr GoalWeight goalWeights[] = {
      {GoalType::ClearJellies, 100, 10, 65}, {GoalType::ClearStones, 80, 8, 65}, {GoalType::ClearRows, 100, 5},
      {GoalType::ClearColumns, 100, 5},      {GoalType::RemoveBlocks, 100, 5},   {GoalType::RemoveBlocks, 50, 3},
      {GoalType::RemoveBlocks, 25, 2}};
  static constexpr int colorRemovalChance[] = {50, 25, 10, 5};  // percent, for one colour after the other
  // By how many goals the level has.
  static inline std::map<GoalType, std::vector<int>> goalRequirements = {{GoalType::ClearColumns, {10, 10, 10, 10}},
                                                                         {GoalType::ClearRows, {10, 10, 10, 10}},
                                                                         {GoalType::RemoveBlocks, {25, 20, 15, 15}}};
  // A new player's: one of them is drawn for each level.
  static inline std::vector<int> goalQuantityArray = {2, 2, 2, 3, 3, 3, 3, 4, 4, 4};
  static const Knob<int> jellyLevelsPerChapter, stoneLevelsPerChapter;  // only told to developers, as the next two
  static const Knob<float> jellyLevelIncrement, stoneLevelIncrement;

  // Helpers.
  static int GetPowerupTutorialLevel(PowerUpType type);  // from which it is there
  static const Decimal& GetPowerupCost(PowerUpType type);

  // Pieces. In easy mode they fit together: in the first levels, and after some losses in a row.
  static const Knob<int> ftuxEasyModeLevels, failedAttemptsBeforeEasyMode;
  static PieceRules GetPieceRules(GameMode mode, int level, bool easy);

  // Zen.
  static constexpr int zenBaseScorePerBlock = 1;
  static int GetZenLineClearScoreBonus(size_t lines);

  // Lives. Without any, or without a time in which they come back, nobody could play.
  static int GetMaxPlayerLives();
  static int GetLifeRechargeTimeMins();
  static int GetMaxLivesCost();  // for five, in coins
  static constexpr int lifePenaltyGameOver = 1;

  static const Knob<int> dailyBonusUnlockLevel;
};
}  // namespace Cubrix
