#pragma once

// Lets the player choose harder levels.
class DifficultySettingManager {
 public:
  static bool IsPlayingChallengingLevels() { return false; }
  static int PearsFromDifficulty() { return 0; }  // in this level
};
