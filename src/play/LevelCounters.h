#pragma once

#include <string>

// What the player has done in the level in play, for analytics. It is remembered until the level is complete.
struct LevelCounters {
  int hintsUsed = 0;  // plain ones, free or paid
  int extraWordsFound = 0;
  std::string wordsCompleted = "|";  // each followed by "|"
  int shufflesUsed = 0;
  bool freeHintUsed = false;
  int pickerHintsUsed = 0;
  int megaHintsUsed = 0;
  int trialHintsUsed = 0;
  int struggleHintsUsed = 0;
  bool struggleHintProvided = false;

  void Save() const;
  void Load();
  static void Clear();
};
