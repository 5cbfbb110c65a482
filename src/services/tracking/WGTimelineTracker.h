#pragma once

#include <string>

enum class GameModeForTracking {
  NormalProgression = 1,
  DailyChallenge,
  SpeedChallenge,
  PuzzleChallenge,
  LevelChallenge
};

// Keeps the times of all that happens in a level.
class WGTimelineTracker {
 public:
  static void LevelStarted(const std::string& /*word*/, const std::string& /*answers*/, GameModeForTracking,
                           const std::string& /*language*/) {}
  static void LevelCompleted() {}
  static void HintUsed() {}
  static void WordSpelled(const std::string& /*word*/) {}
  static void ExtraWordSpelled(const std::string& /*word*/) {}
};
