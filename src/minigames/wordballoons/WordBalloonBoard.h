#pragma once

#include <optional>

#include "minigames/wordballoons/WordBalloonLevel.h"

// A board in play. Popped letters leave a gap that those below fill by rising; a column that has gone lets its
// neighbours close up. Each letter keeps the number of the slot in which it was dealt.
class WordBalloonBoard {
 public:
  struct Place {
    int column, row;
  };

  WordBalloonBoard() = default;
  explicit WordBalloonBoard(const WordBalloonLevelData& level);

  const std::vector<std::string>& RemainingWords() const { return remainingWords; }
  int Columns() const { return static_cast<int>(columns.size()); }
  std::vector<int> Slots() const;  // of the letters that are left
  char Letter(int slot) const { return level.gridData[static_cast<size_t>(slot)][0]; }
  std::optional<Place> Find(int slot) const;
  std::optional<int> At(Place place) const;

  // A trace is a straight run from the first letter touched. It grows and shrinks with the finger.
  const std::vector<int>& Trace() const { return trace; }
  void RegisterSlotForInput(int slot);
  void ForgetTrace() { trace.clear(); }

  struct Judged {
    std::string word;          // read to the right or downwards, none for a single letter
    std::vector<int> removed;  // none when it isn't one of those that are left
  };
  Judged ResolveInput();

  // A word that can be traced now; none when nothing goes any more.
  std::vector<int> GetSolvableSlotSequence() const;
  // The word's letters from there on, to the right or downwards; none where others stand.
  std::vector<int> Follow(const std::string& word, Place from, bool down) const;

 private:
  bool IsStraight(const std::vector<int>& slots) const;

  WordBalloonLevelData level;
  std::vector<std::vector<int>> columns;  // slots from the top
  std::vector<std::string> remainingWords;
  std::vector<int> trace;
};
