#pragma once

#include <algorithm>
#include <functional>
#include <optional>

#include "titles/pastellio/ZMRLevel.h"

class ZMRLevelProgress;

// A level of Pastellio as it is played: which words count, what each brings, and which tiles go. Knows no screen.
class ZMRGame {
 public:
  enum class Verdict { Wrong, Exists, Extra, Answer };
  // A row of the answer list, as the player sees it.
  struct Row {
    std::string answer;
    std::string shown;  // "1" for each letter that shows, "0" for a hidden one
    int Hidden() const { return static_cast<int>(std::ranges::count(shown, '0')); }
  };
  struct Letter {
    size_t row, cell;
  };
  struct Turn {
    Verdict verdict = Verdict::Wrong;
    std::vector<Letter> gifts;  // letters of other rows that the word has brought
    int tilesGone = 0;
    bool solved = false;
    bool explains = false;  // an extra word, and rows enough are open for a lesson about what it brings
  };

  ZMRGame(ZMRLevel level, std::function<bool(const std::string&)> isWord);

  ZMRLevel& Level() { return level; }
  const std::vector<Row>& Rows() const { return rows; }
  std::vector<size_t> Available() const;  // the rows still to be found

  // `swiped` is how it was spelled; none for a word that a hint has completed.
  Turn CheckAnswer(const std::string& word, const ZMRLevel::Path& swiped = {});
  // Shows the next letter of the shortest row that is not complete: the first of the gifts. If it was that row's last,
  // the word counts as found. None when there is nothing left to show.
  std::optional<Turn> Hint();

  void Save(ZMRLevelProgress& progress) const;
  // False, and nothing changes, when the saved state is not whole.
  bool Restore(const ZMRLevelProgress& progress);

  static constexpr size_t MaxWordsPerPage = 12;

 private:
  std::vector<size_t> Givable() const;  // rows that a letter more would not complete

  ZMRLevel level;
  std::function<bool(const std::string&)> isWord;
  std::vector<Row> rows;
  std::vector<std::string> foundWords;
};
