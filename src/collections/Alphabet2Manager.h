#pragma once

#include <string>

// The collection of letter tiles that are found under answers.
class Alphabet2Manager {
 public:
  static bool IsAvailable() { return false; }
  static bool ShouldShowPostLevelAd() { return false; }
  static std::string GetCurrentCollectionLetter() { return {}; }
  static std::string GetCurrentRarity() { return "COMMON"; }  // of that letter
};
