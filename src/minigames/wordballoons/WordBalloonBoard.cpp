/*
 * Keeps the state of a board while it is played. The constructor sorts the dealt slots into
 * columns, and a letter's place is its present position in them, so popped letters need only be
 * erased for the rest to move up. Touches build a trace through RegisterSlotForInput, and
 * ResolveInput reads it as a word and removes it if it is still wanted. GetSolvableSlotSequence
 * looks for a word that can be traced on the board as it stands.
 */
#include "minigames/wordballoons/WordBalloonBoard.h"

#include <algorithm>

WordBalloonBoard::WordBalloonBoard(const WordBalloonLevelData& level)
    : level(level), columns(static_cast<size_t>(level.columnLimit)), remainingWords(level.requiredWords) {
  // Slots run row by row: with 5 columns, slot 7 is column 2 in the second row. Rising slots fill
  // each column from the top. The level needs at least one column, or the remainder has no
  // divisor.
  for (size_t slot = 0; slot < level.gridData.size(); slot++)
    if (!level.gridData[slot].empty()) columns[slot % columns.size()].push_back(static_cast<int>(slot));
}

std::vector<int> WordBalloonBoard::Slots() const {
  std::vector<int> slots;
  for (const auto& column : columns) slots.insert(slots.end(), column.begin(), column.end());
  std::ranges::sort(slots);
  return slots;
}

std::optional<WordBalloonBoard::Place> WordBalloonBoard::Find(int slot) const {
  for (size_t x = 0; x < columns.size(); x++)
    if (auto found = std::ranges::find(columns[x], slot); found != columns[x].end())
      return Place{static_cast<int>(x), static_cast<int>(found - columns[x].begin())};
  return {};
}

std::optional<int> WordBalloonBoard::At(Place place) const {
  if (place.column < 0 || place.column >= Columns() || place.row < 0) return {};
  const std::vector<int>& column = columns[static_cast<size_t>(place.column)];
  if (place.row >= static_cast<int>(column.size())) return {};
  return column[static_cast<size_t>(place.row)];
}

// The slot must still be on the board, as its place is taken without a check.
void WordBalloonBoard::RegisterSlotForInput(int slot) {
  if (auto passed = std::ranges::find(trace, slot); passed != trace.end()) {
    // Going back onto a letter of the trace keeps that one and drops those after it.
    trace.erase(passed + 1, trace.end());
    return;
  }
  if (trace.empty()) {
    trace = {slot};
    return;
  }
  Place at = *Find(trace.front()), to = *Find(slot);
  if (at.column != to.column && at.row != to.row) return;
  // The run is built anew from the first letter each time, so letters that a quick finger skipped
  // are filled in, and the trace can swing from a row to a column.
  std::vector<int> run = {trace.front()};
  while (run.back() != slot) {
    // The difference of the comparisons is 1, 0 or -1: from column 1 to column 4 it steps through
    // 2 and 3, while the row stays.
    at.column += (to.column > at.column) - (to.column < at.column);
    at.row += (to.row > at.row) - (to.row < at.row);
    std::optional<int> next = At(at);
    if (!next) return;  // a gap lies between
    run.push_back(*next);
  }
  trace = std::move(run);
}

WordBalloonBoard::Judged WordBalloonBoard::ResolveInput() {
  // The trace is emptied whatever the outcome, so it can't keep slots that are removed below.
  std::vector<int> slots = std::exchange(trace, {});
  if (slots.size() < 2) return {};
  Place first = *Find(slots.front()), last = *Find(slots.back());
  // Traced leftwards or upwards, the letters are turned round: T, A, C from right to left is read
  // as CAT.
  if (last.column < first.column || last.row < first.row) std::ranges::reverse(slots);
  Judged judged;
  for (int slot : slots) judged.word += Letter(slot);
  if (std::erase(remainingWords, judged.word) == 0) return judged;
  for (auto& column : columns) std::erase_if(column, [&](int slot) { return std::ranges::count(slots, slot) > 0; });
  // Gone columns are erased only after the letters, so the neighbours become adjacent and words
  // can run across them.
  std::erase_if(columns, [](const auto& column) { return column.empty(); });
  judged.removed = std::move(slots);
  return judged;
}

// Tells whether the slots still stand side by side in one direction, wherever they have moved to
// since the deal.
bool WordBalloonBoard::IsStraight(const std::vector<int>& slots) const {
  std::optional<Place> before, step;
  for (int slot : slots) {
    std::optional<Place> at = Find(slot);
    if (!at) return false;
    if (before) {
      Place next = {at->column - before->column, at->row - before->row};
      if (std::abs(next.column) + std::abs(next.row) != 1) return false;
      if (step && (step->column != next.column || step->row != next.row)) return false;
      step = next;
    }
    before = at;
  }
  return true;
}

std::vector<int> WordBalloonBoard::Follow(const std::string& word, Place from, bool down) const {
  std::vector<int> slots;
  for (char letter : word) {
    std::optional<int> slot = At(from);
    if (!slot || Letter(*slot) != letter) return {};
    slots.push_back(*slot);
    (down ? from.row : from.column)++;
  }
  return slots;
}

std::vector<int> WordBalloonBoard::GetSolvableSlotSequence() const {
  // The planned solutions come first. Once other pops have torn those apart, any place where a
  // remaining word happens to read is tried.
  for (const WordSolutionData& solution : level.gridSolutionData)
    if (std::ranges::count(remainingWords, solution.word) > 0 && IsStraight(solution.slotSequence))
      return solution.slotSequence;
  for (const std::string& word : remainingWords)
    for (int slot : Slots())
      for (bool down : {false, true})
        if (auto slots = Follow(word, *Find(slot), down); !slots.empty()) return slots;
  return {};
}
