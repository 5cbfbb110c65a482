#pragma once

#include <string>
#include <vector>

#include "core/RandomSet.h"
#include "engine/values/Json.h"
#include "minigames/spelling/SpelledWord.h"

// Two emoji, and the word or saying that they make.
struct TwoEmojiLevel {
  std::vector<std::string> emojis;
  std::string answer;  // in capitals, with blanks between words

  std::string StrippedAnswer() const;  // its letters alone
  std::string Lines() const;           // long sayings are parted by a line break
  int GetNumberOfTiles() const;        // letters offered: by its own length, whatever the player's level
};

// Riddles that come in no order. None comes twice as long as there are others that the level allows.
class TwoEmojiPool {
 public:
  explicit TwoEmojiPool(const Json& rows);
  const TwoEmojiLevel& Draw(int level);
  std::string Text() const;  // for developers: what is still to come, and what has been played

 private:
  std::vector<int> Fitting(size_t letters) const;

  std::vector<TwoEmojiLevel> levels;
  RandomSet left;         // places in that list
  std::vector<int> used;  // the last one last
};

// A hint fills a place where the player has no letter yet.
class Riddle : public SpelledWord {
 public:
  using SpelledWord::SpelledWord;

 private:
  int HintPlace() override;
};
