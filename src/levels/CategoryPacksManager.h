#pragma once

#include <string>

#include "engine/values/DateTime.h"

// Packs of levels around one subject.
class CategoryPacksManager {
 public:
  static inline bool featureAvailable = true;
  static void SetTimeLimited(int /*packId*/, const DateTime& /*start*/, float /*days*/) {}

  static bool IsPlaying() { return false; }
  static int PackNewlyPurchased() { return 0; }

  // Of the pack in play, where no other is named.
  static int CurrentPackId() { return 0; }
  static int GetPackProgress(int /*packId*/ = -1) { return 0; }  // levels played
  static int GetPackSize() { return 0; }
  static std::string GetWordFromPack(int /*packId*/ = -1) { return {}; }  // of the next level
  static bool IsCurrentLevelLastWithinChapter() { return false; }
  static bool IsChapterCompleted() { return false; }
  static bool IsPackNewlyCompleted() { return false; }
  static bool IsPackCompleted() { return false; }
  static void OnLevelComplete() {}
  static void HackSetPackLastLevelOfChapterProgress() {}

  static std::string LevelProgressPrefKey() { return "catpak_lvlprog_" + std::to_string(CurrentPackId()); }
  static std::string LevelExtraRequiredWordsProgressPrefKey() {
    return "catpak_lvlprog_ew_" + std::to_string(CurrentPackId());
  }
};

// The screens of those packs.
class CategoryPacksMenuUI {
 public:
  static void ShowMainScreen() {}
};
