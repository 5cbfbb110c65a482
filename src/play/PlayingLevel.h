#pragma once

#include <memory>
#include <string>

#include "levels/GameLevel.h"

enum class GameplayMode { NormalProgression = 1, DailyChallenges, MissedDailyChallenges, CategoryPacks };

// Remembers the level that the player is in the middle of, for each mode and each pack, so that it opens again as it
// was left. Whoever changes a level tells it to save.
class PlayingLevel {
 public:
  using Level = std::shared_ptr<GameLevel>;  // stays with whoever plays it when another takes its place

  static GameplayMode CurrentGameplayMode();
  static bool InCategoryPack() { return CurrentGameplayMode() == GameplayMode::CategoryPacks; }

  // Null where nothing is stored. Only packs have an id.
  static Level GetLevel(GameplayMode mode, int categoryPackId = noPack);
  static void SetLevel(GameplayMode mode, Level level, int categoryPackId = noPack);
  static void CompleteLevel(GameplayMode mode, int categoryPackId = noPack);
  static void Save();

  // The level to play: the one stored while it fits the player's progress, else a new one.
  static Level GetLevelForPlayerLevel(bool checkLevelSkip = false);
  static Level GetCategoryLevel(int categoryPackId = noPack);  // of the pack being played unless told otherwise
  static Level GetCurrentDailyChallengeLevel() { return GetLevel(GameplayMode::DailyChallenges); }
  static Level GetMissedDailyChallengeLevel() { return GetLevel(GameplayMode::MissedDailyChallenges); }

  static int GetCurrentPlayerLevelNumber() { return GetCurrentPlayerLevelNumber(CurrentGameplayMode()); }
  static int GetCurrentPlayerLevelNumber(GameplayMode mode);

  static void Load();  // by itself when first used: forgets what was not saved

  static constexpr int noPack = -1;
};
