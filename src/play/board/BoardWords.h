#pragma once

#include <string>
#include <vector>

#include "levels/GameLevel.h"

// What the player can find in a level: its rows, and what is accepted beside them.
struct BoardWords {
  struct Row {
    std::string answer;
    bool starred = false;
  };
  std::vector<Row> rows;              // from the shortest to the longest, equal ones by their letters
  std::vector<std::string> extra;     // accepted extra words
  std::vector<std::string> required;  // extra words that are rows of their own in this play

  BoardWords() = default;
  // `required` is what an earlier play has chosen. Only without such a choice `needed` extra words are drawn.
  BoardWords(const GameLevel& level, std::vector<std::string> required, int needed);

  enum class Verdict { Wrong, Answer, Extra };
  Verdict Judge(const std::string& word) const;

  int RequiredCount() const;  // "n/a" stands for a choice of none
};
