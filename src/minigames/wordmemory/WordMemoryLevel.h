#pragma once

#include <string>
#include <vector>

#include "engine/values/Json.h"
#include "minigames/words/CategoryHistory.h"

struct WordMemoryLevel {
  int level = 0, lives = 3, pairs = 3;
};

class WordMemoryParser {
 public:
  WordMemoryParser(const Json& categories, const Json& levels);

  const WordMemoryLevel& GetWordMemoryLevelData(int level) const;  // past the table its last one
  std::vector<std::string> GenerateLevelWords(int pairs);          // of one theme, each twice, shuffled

 private:
  std::vector<std::pair<std::string, std::vector<std::string>>> wordDataSource;
  std::vector<WordMemoryLevel> levelDataSource;
  CategoryHistory history{"word_memory_category_key"};
};

// Cards on a table: two at a time are turned up, and equal ones leave it.
class WordMemoryBoard {
 public:
  WordMemoryBoard() = default;
  WordMemoryBoard(std::vector<std::string> words, int lives)
      : lives(lives), words(std::move(words)), open(this->words.size()) {}

  enum class Turned { Nothing, First, Pair, Miss };
  Turned FaceUpCard(size_t card);  // what it makes of the board; nothing for one that lies open
  std::vector<size_t> TurnBack();  // the cards of the last miss
  size_t NextCard() const;         // of a player who remembers everything

  bool IsCleared() const { return std::ranges::count(open, false) == 0; }
  int Lives() const { return lives; }
  const std::vector<std::string>& Words() const { return words; }

  // How many cards lie in each row, from the top.
  static std::vector<int> Layout(int pairs);

 private:
  static constexpr size_t none = std::string::npos;
  int lives = 0;
  std::vector<std::string> words;
  std::vector<bool> open;  // found ones too
  size_t card1 = none;
  std::vector<size_t> missed;
};
