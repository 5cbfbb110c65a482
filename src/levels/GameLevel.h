#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/values/Json.h"

// One level, as it is made and as it stands while it is played. Its lists of words are texts with a bar between the
// words, in upper case.
class GameLevel {
 public:
  // An entry of a level file: letters, required, extra and more extra words, name, layout, seconds.
  static GameLevel FromEntry(const Json& entry, const std::string& language);

  std::string word;             // the letters of the wheel, with bars: "C|A|T"
  std::string answers;          // what must be found. A star before a word promises a bonus and is no part of it.
  std::string extraWords;       // what also counts
  std::string availExtraReq;    // the extra words that a level may require on top
  std::string language;         // that of its words
  std::string coords;           // the crossword layout, if any: "row,column,direction" for each answer, with bars
  std::string gridSize;         // "height|width"
  int actualWordCount = 0;      // answers when it was built
  float avgCompletionTime = 0;  // seconds; -1 where a level file tells none
  bool isChallengingLevel = false;
  int playerLevel = 0;  // or the progress in its pack for which it was made

  // Progress. The board's first entry is the answers it was made for, each further one belongs to a row.
  std::vector<std::string> levelProgress;
  bool completed = false;
  int highestWordStreak = 0;
  int goldenPearsExtraDifficulty = 0;
  int goldenPearsStreaks = 0;
  int goldenPearsStreaksSubBonus = 0;
  int goldenPearsExtraWords = 0;
  int goldenPearsExtraWordsSubBonus = 0;

  std::string MainWord() const;                       // "CAT"
  std::vector<std::string> GetLevelProgress() const;  // the rows' entries
  int GoldenPears() const { return goldenPearsExtraDifficulty + goldenPearsExtraWords + goldenPearsStreaks; }

  const std::string& LevelName() const { return lvlName; }
  void SetLevelName(std::string_view name);  // a number also tells the place in the curve
  int LevelIndex() const { return levelIndex; }

  std::string ToJSON() const;
  bool FromJSON(std::string_view text);  // false, and no change, for what is no JSON object
  std::string Serialize() const;         // the short form
  static GameLevel Deserialize(std::string_view text);
  std::string ToString() const;  // for people to read

  void SetupActualWords();  // without the bars at the lists' ends
  void MoveExtraWordsToAllWords();
  static std::vector<std::string> GetShuffledWords(std::string_view words);

  // Moves answers to the extra words until at most `maxCount` are left and `removePercent` of them are gone; short ones
  // go first, the main word never does. Rare words are dropped from the answers for the caller to place.
  void WordRemoval(int maxCount, int removePercent, bool removePlurals, const std::vector<std::string>& rareWords = {});

 private:
  std::string lvlName;
  int levelIndex = 0;
};
