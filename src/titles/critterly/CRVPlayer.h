#pragma once

#include "core/app/App.h"
#include "menus/lives/PlayerWithLives.h"
#include "player/LessonBits.h"

namespace Critterly {
// Lessons that a player meets once. The number is a bit of the record.
enum class FtuxId {
  None = 0,
  GameplayLevel1 = 1,
  GameplayLevel2 = 2,
  TileCrate = 3,
  TileBalloon = 4,
  TileSpiderweb = 5,
  TileButterfly = 6,
  ColumnRefill = 7,  // while the first level is taught
};

enum class Powerup { Shuffle, NewColumn, Hint };

// The player of Critterly: lives, lessons, and what helpers were used.
class CRVPlayer : public PlayerWithLives {
 public:
  CRVPlayer();
  static CRVPlayer& Instance() { return dynamic_cast<CRVPlayer&>(App::Player()); }

  bool WasTutorialShown(FtuxId step) const { return LessonBits::Has(tutorialCompleted, step); }
  void SetTutorialShown(FtuxId step, bool shown = true) { LessonBits::Set(tutorialCompleted, step, shown); }

  int PowerupsUsed(Powerup type) const;  // in this attempt at the level
  void CountPowerup(Powerup type);
  void ForgetAttempt();
  Json AttemptProperties() const;  // for analytics

  int powerupUsageLifetime = 0;
  int powerupUsageNewColumn = 0, powerupUsageShuffle = 0, powerupUsageHint = 0;

  static void Describe(Members<CRVPlayer>& m);

 private:
  int tutorialCompleted = 0;
  int powerupUsageNewColumnCurrentLevel = 0, powerupUsageShuffleCurrentLevel = 0, powerupUsageHintCurrentLevel = 0;
};
}  // namespace Critterly
