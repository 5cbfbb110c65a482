#pragma once

#include "engine/values/Json.h"
#include "minigames/spelling/SpelledWord.h"

// One of the puzzle's words: its own letters lie there mixed, so that they spell neither the word nor what hurts.
class JumbledWord : public SpelledWord {
 public:
  JumbledWord(std::string word, const std::vector<std::string>& neverShown);
};

// Words of one category.
struct WordJumbleLevel {
  std::string category;
  std::vector<std::string> levelWords;
};

// Which words a puzzle has. A category comes back after fifty others at the earliest.
class WordJumbleDataParser {
 public:
  WordJumbleDataParser(Json categories, Json levels);
  WordJumbleLevel GetLevel(int currentLevel);

 private:
  static constexpr size_t maxWithoutRepeat = 50;

  std::vector<size_t> Lengths(int level) const;
  std::string DrawCategory(const std::vector<size_t>& lengths);

  Json wordData, levelData;
  std::vector<std::string> availableKeys, usedKeys;  // the longest unused one first
};
