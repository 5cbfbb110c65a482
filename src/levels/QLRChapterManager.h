#pragma once

#include "levels/GameLevel.h"

// Chooses the main title's levels.
class QLRChapterManager {
 public:
  static GameLevel GetGameLevelForPlayerLevelFromChapter(int playerLevel, bool checkLevelSkip);
  static GameLevel GetGameLevel(int playerLevel);          // as the file has it; the first is 1
  static int GetCurrentChapter() { return 1; }             // counted over all books
  static int GetCurrentLevelWithinChapter() { return 1; }  // the first is 1
};
