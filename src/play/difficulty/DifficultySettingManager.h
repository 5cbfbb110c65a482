#pragma once

#include <array>
#include <string_view>
#include <utility>

enum class DifficultyMode { Normal, Challenging };

// Lets the player choose harder levels, which make hints cheaper and bring more golden pears. Some titles have them,
// and only in English, from the level on at which the game first tells of them.
class DifficultySettingManager {
 public:
  static bool IsInThisGame();
  static DifficultyMode GetMode();
  static void UpdateSetting(DifficultyMode mode);  // counts from the next level on

  static bool IsPlayingChallengingLevels();  // the level to be built, or the one in play
  static float GetCurrentPointMultiplier();  // what the level in play adds to the golden multiplier
  static int PearsFromDifficulty();          // in this level
  static void ShowOnPromptLevel();           // the window, once
  static void ShowDifficultySettingPopup();
};
