#pragma once

#include "core/app/App.h"
#include "menus/lives/PlayerWithLives.h"
#include "player/LessonBits.h"
#include "titles/timbrelle/levels/LevelManager.h"

namespace Cubrix {
enum class PowerUpType;

// Lessons that a player meets once. The number is a bit of the record.
enum class FtuxId {
  NONE = 0,
  POWERUP_BOMB = 4,
  POWERUP_FILL = 5,
  POWERUP_TRASH = 6,
  BLOCKS_DOT = 7,
  BLOCKS_STONE = 8,
  BLOCKS_STONE_CRACKED = 9,
  GOAL_COLUMNS = 10,
  GOAL_ROWS = 11,
  GOAL_REMOVEBLOCK = 12,
  HOWTOPLAY_POPUP = 13,
  SHAPE_ROTATE = 14,
};

// The player of Timbrelle: lives, lessons, the score of zen, and what an attempt at a level has taken so far.
class CubrixPlayer : public PlayerWithLives {
 public:
  CubrixPlayer();
  static CubrixPlayer& Instance() { return dynamic_cast<CubrixPlayer&>(App::Player()); }

  bool GetFtuxStatus(FtuxId step) const { return step != FtuxId::NONE && LessonBits::Has(tutorialCompleted, step); }
  void SetFtuxStatus(FtuxId step, bool completed = true) {
    if (step != FtuxId::NONE) LessonBits::Set(tutorialCompleted, step, completed);
  }

  // The first piece thrown away in each attempt costs nothing.
  bool IsFreePowerupAvailable(PowerUpType type) const;
  int GetPowerupAmountUsedThisLevel(PowerUpType type) const;
  void CountPowerup(PowerUpType type, bool free, bool taught = false);  // a lesson's leaves the level its free one
  int levelPowerupFreeUsed = 0, chapterPowerupUsed = 0, lifetimePowerupUsed = 0;
  void ForgetAttempt();

  void IncrementCurrentRotationsUsed(GameMode mode);
  int GetCurrentRotationsUsed(GameMode mode) const;
  void SetRotationPrompted(GameMode mode);  // a piece has asked to be turned
  bool GetRotationPrompted(GameMode mode) const;
  void ForgetRotations(GameMode mode);
  int lifetimeRotationsUsed = 0;

  int zenModeScoreBest = 0, zenModeScoreCurrent = 0, zenModeScoreLifetime = 0, zenModePiecesPlacedCurrent = 0;

  int consecutiveGameFails = 0;
  GoalTables GetGoalTables() const;

  static void Describe(Members<CubrixPlayer>& m);

 protected:
  void LoadFromLocal() override;
  void TrustServerData(const Json& serverData) override;

 private:
  int tutorialCompleted = 0;
  // By the names of helpers, ways to play and goals.
  std::map<std::string, int> levelPowerupUsed, currentRotationsUsed, goalRequirementIncrement;
  std::map<std::string, bool> rotationPrompted;
  std::vector<int> computedGoalQuantity;
};
}  // namespace Cubrix
