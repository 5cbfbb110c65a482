#pragma once

#include "titles/timbrelle/levels/ChapterRef.h"

namespace Cubrix {
// What the levels of a player's own chapters ask for.
struct GoalTables {
  std::vector<int> quantities;         // how many goals a level has: one of these
  std::map<GoalType, int> increments;  // on top of the usual amounts
};

// Where levels come from: the chapters that the game has, and after them others without an end, ten levels each.
class LevelManager {
 public:
  static Level GetGameLevel(GameMode mode);  // the one that the player has reached, as it begins
  static ChapterRef CurrentChapter();        // a chapter of the player's own is made when it is first needed

  static Level CreateLevel(const LevelRef& record);
  static Level CreateZenLevel();

  static int GetChapterIdFromPlayerLevel(int level);
  static int GetLevelIdFromChapterId(int chapter);  // its first level

  // Boards come back only when all have been played, and a chapter's theme only after two others.
  static ChapterRef GenerateDynamicChapter(int chapter, const GoalTables& goals);
  static GoalType LastTheme();  // None for a chapter without one
  // Whether stones or loops may lie there: no line is covered wholly, and the longest piece has room both ways.
  static bool CheckEntireRowColumnCompatible(int layoutId, int overlayId, NodeType type);
};
}  // namespace Cubrix
