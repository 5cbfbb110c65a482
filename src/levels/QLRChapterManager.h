#pragma once

#include "levels/GameLevel.h"

// Chooses the main title's levels.
class QLRChapterManager {
 public:
  static GameLevel GetGameLevel(int /*playerLevel*/) { return {}; }
  static int GetCurrentChapter() { return 1; }             // counted over all books
  static int GetCurrentLevelWithinChapter() { return 1; }  // the first is 1
};
