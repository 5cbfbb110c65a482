#pragma once

#include "core/singletons/MonoSingleton.h"
#include "iq/WordIQManager.h"

// What the screens tell of the Word IQ: how it is written, and what the last level of this run has brought.
class WordIQManagerUI : public MonoSingleton<WordIQManagerUI> {
 public:
  static std::string FormatPoints(float iqPoints);  // never more than the player has

  static void NewWordFound(const std::string& word, bool isExtra);  // while a level is played
  void HandleLevelCompleted(float iqPointsTotal, IQGains gained, std::vector<std::string> newWords);

  float IQPointsAtStartOfLevel() const { return iqPointsAtStartOfLevel; }
  const IQGains& IQPointsGainedLastLevel() const { return iqPointsGainedLastLevel; }
  const std::vector<std::string>& NewWordsFoundLastLevel() const { return newWordsFoundLastLevel; }

 private:
  float iqPointsAtStartOfLevel = 0;
  IQGains iqPointsGainedLastLevel;
  std::vector<std::string> newWordsFoundLastLevel;
};
