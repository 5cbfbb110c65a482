#pragma once

#include <string>
#include <vector>

#include "levels/GameLevel.h"

// A level that a fast player need not play.
struct SkippedLevel {
  std::string word;
  int index = 0;
  int avgCompletionTime = 0;          // in milliseconds, as is the next
  int skipTriggerCompletionTime = 0;  // how long the fast level took

  std::string ToString() const;
  std::string ToDebugString() const;
};

// Fast players skip the easiest levels ahead of them. They walk along a curve of their own, past all that is skipped.
class LevelSkip {
 public:
  void TrackLevelStart();
  void TrackLevelComplete(float averageTime);  // in seconds; 0 or less where it is not known
  bool LevelCompletedInLessThanAverage() const { return fast; }

  // True when the last level was a fast one and another is skipped for it.
  bool Record(const std::vector<GameLevel>& curve, int playerLevel);
  // The next level; none where the curve ends. Until it is completed it stays the next one.
  const GameLevel* Choose(const std::vector<GameLevel>& curve, int playerLevel);
  // What the walk brings for another level than the player's. It changes nothing.
  const GameLevel* LookUp(const std::vector<GameLevel>& curve, int playerLevel, int otherLevel) const;

  static std::vector<SkippedLevel> LevelsToSkip();  // the latest first
  static std::string CurrentLevelSkipStatus();

 private:
  double started = 0;
  int duration = 0;  // of the last level, in milliseconds
  bool fast = false;
};
