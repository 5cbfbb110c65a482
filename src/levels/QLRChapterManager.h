#pragma once

// Chooses the main title's levels.
class QLRChapterManager {
 public:
  static int GetCurrentChapter() { return 1; }             // counted over all books
  static int GetCurrentLevelWithinChapter() { return 1; }  // the first is 1
};
