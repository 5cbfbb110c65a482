#pragma once

#include "core/singletons/MonoSingletonSelfGenerating.h"
#include "levels/LevelData.h"

// The title's levels and words. It reads what the player needs as soon as it exists; all other features ask here for
// levels around words of theirs.
class QLDataParser : public MonoSingletonSelfGenerating<QLDataParser> {
 public:
  void ReInitialize();  // after the player's bucket has changed
  void SaveLevelsFromChaptersDict(const Json& /*chapters*/, const std::string& /*language*/) {}  // the files hold all

  static LevelData& Data();
  static const std::vector<GameLevel>& CurrentLevelCurveGameLevels();  // of the player's language and bucket
  static const WordLists& Words();                                     // of the player's bucket
  static LevelBuilder::Rules Rules();                                  // the tuning values as of now
  static LevelBuilder Builder() { return {Words(), Rules()}; }

  // The words that filled a wheel, which are not to make another level soon.
  static std::vector<std::string> PlayedWords();
  static void SetPlayedWords(const std::vector<std::string>& words);
  static GameLevel GetDynamicDailyChallengeLevel(const LevelBuildParams& params);  // around a word not played yet

  // Words that the game knows, for the player's score.
  static int GetAllPossibleWordsCount();
  static int GetPossibleWordsCount(int length);

  static int MaxPredefinedLevels() { return 1000; }  // whatever the curve's length is

  // For developers.
  static inline bool noExtraRequired = false;  // levels ask for no extra words
  static inline std::string desiredLevelWord;  // what the next levels made on the device are built on

 private:
  void Created() override { Initialize(); }
  void Initialize();

  static inline bool initialized = false;
};
