#pragma once

#include <map>
#include <string>
#include <vector>

#include "core/config/WordGames.h"
#include "levels/LevelBuilder.h"

// Where a player stands, as far as the next level depends on it.
struct LevelRequest {
  int playerLevel = 1;
  int chapter = 1;  // counted over all books
  int levelWithinChapter = 1;
  std::string language = "en";
  std::string bucket = "A";
  int wordLength = 6;          // where the level is made on the device
  bool isChallenging = false;  // the player has chosen harder levels
  LevelBuilder::Rules rules;

  static LevelRequest For(int playerLevel, const std::string& language);
};

// The levels and words that a title comes with, read when they are first needed, and the levels made from them.
class LevelData {
 public:
  explicit LevelData(std::string titleFolder) : root(std::move(titleFolder)) {}

  // The curve of the bucket "A" or "B", or "D" for players who may skip levels. Empty, with an error in the log, when
  // there is none.
  const std::vector<GameLevel>& Levels(const std::string& language, const std::string& bucket);
  const WordLists& Words(const std::string& bucket);

  // Levels come from the curve as long as it goes, and are made on the device from then on. `fromCurve` is a level of
  // another curve to take instead.
  GameLevel Choose(const LevelRequest& request, std::vector<std::string>& playedWords,
                   const GameLevel* fromCurve = nullptr);

  // Remembers the words that fill the level's wheel, so that none of them makes another level soon.
  static void AddPlayedWords(const GameLevel& level, std::vector<std::string>& playedWords);

  static constexpr int tutorialLevels = 2;  // played exactly as the file has them

 private:
  GameLevel FromCurve(const LevelRequest& request, const GameLevel& entry);
  GameLevel PastCurve(const LevelRequest& request, std::vector<std::string>& playedWords);

  std::string root;
  std::map<std::string, std::vector<GameLevel>> curves;  // by file
  std::map<std::string, WordLists> words;                // by folder
};
