/*
 * Builds a crossword by placing one word and then crossing it with others at random. Lay hands the
 * words to Add, which tries them at the open crossings, asks Fits about each position and lets
 * Place write one of those that pass. Place also closes cells and opens new crossings, which
 * decide where the next words can go. The window grows around the letters within a larger field of
 * cells, and Trim finally makes the positions count from its corner.
 */
#include "levels/Crossword.h"

#include <deque>

#include "engine/values/Random.h"

namespace {
// One of the two steps is 1 and the other 0, so swapping them gives the step sideways to a word.
int StepX(int direction) { return direction == Crossword::Across; }
int StepY(int direction) { return direction == Crossword::Down; }
Crossword::Direction Other(int direction) {
  return direction == Crossword::Across ? Crossword::Down : Crossword::Across;
}
int Length(const std::string& text) { return static_cast<int>(text.size()); }
int Chance(size_t count) { return Random::Shared().Range(0, static_cast<int>(count)); }
}  // namespace

// The window starts as one cell in the middle. With a greatest width of 10 there are 27 columns,
// and letters can only reach 4 to 22, so looking at neighbours needs no check of bounds.
Crossword::Crossword(int maxWidth, int maxHeight)
    : maxWidth(maxWidth),
      maxHeight(maxHeight),
      width(2 * maxWidth + 7),
      height(2 * maxHeight + 7),
      cells(static_cast<size_t>(width * height)),
      window{width / 2, height / 2} {}

void Crossword::Lay(std::vector<std::string> texts) {
  Random::Shared().Shuffle(texts);
  std::deque<std::string> waiting(texts.begin(), texts.end());
  size_t failures = 0;
  while (!waiting.empty() && (words.empty() || !crossings.empty())) {
    std::string text = std::move(waiting.front());
    waiting.pop_front();
    if (Add(text)) {
      failures = 0;
      continue;
    }
    // A word that fails may fit once others are laid, so it goes to the back. A success starts the
    // count anew; the loop gives up once all that wait have failed since the last one.
    if (failures++ > waiting.size()) break;
    waiting.push_back(std::move(text));
  }
  Trim();
}

bool Crossword::Add(const std::string& text) {
  // IsWithinReach looks at single cells, so a word that stuck out on both sides of the window
  // could break the greatest size if it were longer than this.
  if (Length(text) > std::min(maxWidth, maxHeight)) return false;
  if (words.empty()) {
    Place({text, window.x, window.y, Chance(2) ? Down : Across});
    return true;
  }
  std::vector<Word> candidates;
  for (const Crossing& crossing : crossings) {
    for (int i = 0; i < Length(text); i++) {
      if (text[static_cast<size_t>(i)] != crossing.letter) continue;
      int direction = crossing.direction;
      // Goes back from the crossing to the first letter: if the third letter matches at row 13, a
      // word going down starts at row 11.
      Word word{text, crossing.x - i * StepX(direction), crossing.y - i * StepY(direction), crossing.direction};
      if (Fits(word)) candidates.push_back(std::move(word));
    }
  }
  if (candidates.empty()) return false;
  // A word that meets two open crossings is listed once for each, and so is drawn more often.
  Place(candidates[static_cast<size_t>(Chance(candidates.size()))]);
  return true;
}

// Whether the crossword keeps to its greatest size with that cell.
bool Crossword::IsWithinReach(int x, int y) const {
  // With a greatest width of 10 and columns 13 to 17 in use, columns 8 to 22 are within reach.
  return x >= window.x + window.width - maxWidth && x < window.x + maxWidth &&
         y >= window.y + window.height - maxHeight && y < window.y + maxHeight && At(x, y).isFree;
}

bool Crossword::Fits(const Word& word) const {
  int stepX = StepX(word.direction), stepY = StepY(word.direction), x = word.x, y = word.y;
  for (char letter : word.text) {
    if (!IsWithinReach(x, y)) return false;
    // A letter already there must match. An empty cell must have no letters at its sides, or the
    // word would form others with them.
    if (HasLetter(x, y) ? At(x, y).letter != letter
                        : HasLetter(x - stepY, y - stepX) || HasLetter(x + stepY, y + stepX))
      return false;
    x += stepX;
    y += stepY;
  }
  return !HasLetter(word.x - stepX, word.y - stepY) && IsWithinReach(x, y) && !HasLetter(x, y);
}

void Crossword::Place(const Word& word) {
  int stepX = StepX(word.direction), stepY = StepY(word.direction), length = Length(word.text);
  // Gathered before anything is closed, because Close takes points out of the crossings.
  std::vector<std::pair<int, int>> crossed;
  for (int i = 0; i < length; i++) {
    int x = word.x + i * stepX, y = word.y + i * stepY;
    At(x, y).letter = word.text[static_cast<size_t>(i)];
    if (std::ranges::any_of(crossings, [&](const Crossing& point) { return point.x == x && point.y == y; }))
      crossed.push_back({x, y});
  }
  Extend(word.x, word.y);
  Extend(word.x + (length - 1) * stepX, word.y + (length - 1) * stepY);
  Close(word.x - stepX, word.y - stepY);
  Close(word.x + length * stepX, word.y + length * stepY);
  // All letters must be written by now, as CloseAround looks at them. Crossed cells must be closed
  // before the next loop, which would otherwise offer them again.
  for (auto [x, y] : crossed) CloseAround(x, y);
  for (int i = 0; i < length; i++) {
    int x = word.x + i * stepX, y = word.y + i * stepY;
    if (At(x, y).isFree) crossings.push_back({x, y, word.text[static_cast<size_t>(i)], Other(word.direction)});
  }
  words.push_back(word);
}

// Keeps later words from running right beside a crossing.
void Crossword::CloseAround(int x, int y) {
  Close(x, y);
  for (auto [dx, dy] : {std::pair(-1, -1), {1, -1}, {-1, 1}, {1, 1}}) {
    int column = x + dx, row = y + dy;
    bool across = HasLetter(column - 1, row) || HasLetter(column + 1, row);
    bool down = HasLetter(column, row - 1) || HasLetter(column, row + 1);
    if (across && down) Close(column, row);
  }
  // Comes after the corners, since it reads whether they are closed. A letter shut in on both
  // sides can no longer be crossed.
  for (auto [dx, dy] : {std::pair(0, -1), {1, 0}, {0, 1}, {-1, 0}}) {
    int column = x + dx, row = y + dy;
    if (!At(column - !dx, row - !dy).isFree && !At(column + !dx, row + !dy).isFree) Close(column, row);
  }
}

void Crossword::Close(int x, int y) {
  At(x, y).isFree = false;
  std::erase_if(crossings, [&](const Crossing& crossing) { return crossing.x == x && crossing.y == y; });
}

void Crossword::Extend(int x, int y) {
  // The far edges are taken before the corner moves, as they depend on it.
  int right = std::max(window.x + window.width, x + 1), bottom = std::max(window.y + window.height, y + 1);
  window.x = std::min(window.x, x);
  window.y = std::min(window.y, y);
  window.width = right - window.x;
  window.height = bottom - window.y;
}

int Crossword::Letters() const {
  return static_cast<int>(std::ranges::count_if(cells, [](const Cell& cell) { return cell.letter != 0; }));
}

// Counts from the crossword's own corner, and turns a tall one on its side.
void Crossword::Trim() {
  // Mirroring swaps columns with rows and across with down. The cells stay as they were, so no
  // word can be added after this.
  bool turns = window.width < window.height;
  for (Word& word : words) {
    word.x -= window.x;
    word.y -= window.y;
    if (!turns) continue;
    std::swap(word.x, word.y);
    word.direction = Other(word.direction);
  }
  if (turns) std::swap(window.width, window.height);
}
