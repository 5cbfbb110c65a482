#pragma once

#include "engine/objects/Callback.h"
#include "levels/GameLevel.h"
#include "levels/LevelSkip.h"

// Chooses the main title's levels, and remembers which words the player has had.
class QLRChapterManager {
 public:
  // The level to play next; below 0 it is the player's. It takes note of the words and may skip a level if that is
  // allowed. For any other level it only looks up what the curve holds.
  static GameLevel GetGameLevelForPlayerLevelFromChapter(int playerLevel, bool checkLevelSkip);
  static GameLevel GetGameLevel(int playerLevel);  // as the file has it, the first being 1; empty past the end
  static int MaxPredefinedLevels();                // how many levels the curve has
  static int BeginDynamicLevels() { return std::max(3, MaxPredefinedLevels()); }  // the first one made on the device
  static bool FinishedContent(int playerLevel) { return MaxPredefinedLevels() < playerLevel; }

  // Of the player's level. Chapters count over all books.
  static bool ChapterComplete();  // it is the first level of a chapter
  static int GetCurrentChapter();
  static int GetCurrentLevelWithinChapter();  // the first is 1
  static int GetNumLevelsInCurrentChapter();
  static int GetCurrentChapterFirstLevel();
  static int GetCurrentChapterLastLevel();

  // From the level scene.
  static void TrackLevelSkipLevelStart() { skip.TrackLevelStart(); }
  static void TrackLevelSkipLevelComplete(float averageTime) { skip.TrackLevelComplete(averageTime); }
  static void LevelWasCompleted();                       // the player's level has moved on already
  static inline CallbackList<GameLevel&> onLevelChosen;  // it may still be replaced
  static inline CallbackList<> onLevelCompleted;         // only of the levels that lead through the chapters

  static bool LevelCompletedInLessThanAverage() { return skip.LevelCompletedInLessThanAverage(); }
  static std::string DebugFetchFromLevelSkipStatus();  // why levels are or are not taken from the fast players' curve

 private:
  static bool SkipsLevels(int playerLevel);

  static inline LevelSkip skip;
};
