#pragma once

#include <string>

// The collection of letter tiles that are found under answers.
class Alphabet2Manager {
 public:
  static bool IsAvailable() { return false; }
  static bool ShouldShowPostLevelAd() { return false; }
  static bool CanAddGameplayTile() { return false; }  // not in a daily challenge
  static bool IsCollectionBoxFull() { return false; }
  static std::string GetCurrentCollectionLetter() { return {}; }
  static int GetReservedLine() { return -1; }  // the row with the tile
  static bool IsCurrentLevelWithTile() { return false; }
  static bool HasCollectedTile() { return false; }            // in this level
  static std::string GetCurrentRarity() { return "COMMON"; }  // of that letter
};
