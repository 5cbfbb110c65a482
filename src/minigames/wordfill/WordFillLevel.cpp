/*
 * Builds boards on which the words of a theme fill every cell, and judges the paths drawn on them.
 * The dealer reads its tables once; for each level it picks a size, a combination of word lengths
 * and a theme with enough words, then lays shapes into the grid and mirrors or turns the result. A
 * board is built again while an answer can also be traced over other cells. The play board
 * collects touched cells and compares them with the answers' paths, so letters and paths must
 * always be moved together.
 */
#include "minigames/wordfill/WordFillLevel.h"

#include <algorithm>
#include <functional>

#include "engine/values/AnyOf.h"
#include "engine/values/Strings.h"

namespace {
int LengthOf(const std::string& placement) { return placement[0] - '0'; }
}  // namespace

WordFillLevel WordFillLevel::Lesson(int level) {
  WordFillLevel lesson;
  lesson.category = level == 0 ? "COLORS" : "BIRDS";
  lesson.letters = level == 0 ? "ERTDNA" : "LHEWON";
  lesson.answers = level == 0 ? std::vector<std::string>{"RED", "TAN"} : std::vector<std::string>{"OWL", "HEN"};
  // Each path lists cells in spelling order: R, E, D are at 1, 0, 3. The step from 0 to 3 goes
  // straight down, which holds on a board three wide.
  lesson.answerPaths = level == 0 ? std::vector<std::vector<int>>{{1, 0, 3}, {2, 5, 4}}
                                  : std::vector<std::vector<int>>{{4, 3, 0}, {1, 2, 5}};
  return lesson;
}

bool WordFillLevel::AreNeighbours(int cell, int other) const {
  // Columns and rows are compared apart, so diagonals don't count, nor does the end of a row with
  // the start of the next: three wide, cells 2 and 3 are 2 + 1 apart.
  return std::abs(cell % width - other % width) + std::abs(cell / width - other / width) == 1;
}

bool WordFillLevel::LiesElsewhere(size_t answer, std::vector<int>& way) const {
  const std::string& word = answers[answer];
  // The same cells in another order are no second place, as Submit compares cells without their
  // order.
  if (way.size() == word.size()) return !std::ranges::is_permutation(way, answerPaths[answer]);
  for (int cell = 0; cell < static_cast<int>(letters.size()); cell++) {
    if (letters[static_cast<size_t>(cell)] != word[way.size()] || std::ranges::count(way, cell) > 0) continue;
    if (!way.empty() && !AreNeighbours(way.back(), cell)) continue;
    way.push_back(cell);
    bool found = LiesElsewhere(answer, way);
    // The cell is taken back before the result is looked at, so the caller's list is unchanged on
    // either way out.
    way.pop_back();
    if (found) return true;
  }
  return false;
}

bool WordFillLevel::IsAmbiguous() const {
  std::vector<int> way;
  for (size_t i = 0; i < answers.size(); i++)
    if (LiesElsewhere(i, way)) return true;
  return false;
}

void WordFillLevel::Rearrange(int newWidth, int newHeight, const std::function<int(int x, int y)>& cell) {
  // The letters are written over in place, so they are read from a copy. The paths go through the
  // same mapping and still spell their words.
  std::string old = letters;
  auto moved = [&, oldWidth = width](int from) { return cell(from % oldWidth, from / oldWidth); };
  for (int from = 0; from < static_cast<int>(old.size()); from++)
    letters[static_cast<size_t>(moved(from))] = old[static_cast<size_t>(from)];
  for (std::vector<int>& path : answerPaths)
    for (int& each : path) each = moved(each);
  width = newWidth;
  height = newHeight;
}

void WordFillLevel::HFlip() {
  Rearrange(width, height, [w = width](int x, int y) { return w - 1 - x + y * w; });
}
void WordFillLevel::VFlip() {
  Rearrange(width, height, [w = width, h = height](int x, int y) { return x + (h - 1 - y) * w; });
}
void WordFillLevel::Rot() {
  // A quarter turn clockwise: the old height becomes the width, and the top row becomes the right
  // column.
  Rearrange(height, width, [h = height](int x, int y) { return h - 1 - y + x * h; });
}

void WordFillDealer::Piece::Turn(char letter) {
  int right = 0, bottom = 0;
  for (auto [x, y] : cells) {
    right = std::max(right, x);
    bottom = std::max(bottom, y);
  }
  for (auto& [x, y] : cells) {
    if (letter == 'h') x = right - x;
    if (letter == 'v') y = bottom - y;
    // The pair copies both old values before either is written. As the turn is made within the
    // piece's own bounds, no cell gets below 0.
    if (letter == 'r') std::tie(x, y) = std::pair{bottom - y, x};
  }
}

WordFillDealer::WordFillDealer(const Json& levelRows, const Json& categoryRows, const Json& shapes,
                               const Json& configurations) {
  // The list is flat, with time and size in turn; a single value at the end is ignored.
  for (size_t i = 0; i + 1 < levelRows.Count(); i += 2)
    levels.emplace_back(levelRows[i].AsFloat(), levelRows[i + 1].AsInt());
  for (const Json& row : categoryRows.Items()) {
    Words& words = categories.emplace_back(row[0].ToText(), Words()).second;
    for (size_t i = 1; i < row.Count(); i++)
      if (!row[i].ToText().empty()) words[i + 2] = Strings::Split(row[i].ToText(), "-");
  }
  for (const Json& row : shapes.Items()) {
    std::vector<std::string> fields = Strings::Split(row.ToText(), "|");
    for (size_t i = 1; i < fields.size(); i++) {
      // Each field after the name is one variant of the shape. Its digits give the order of the
      // letters and - a gap, so 12.-3 goes right and then down.
      Piece& piece = shapeDefs[fields[0]].emplace_back();
      piece.cells.resize(static_cast<size_t>(LengthOf(fields[0])));
      std::vector<std::string> lines = Strings::Split(fields[i], ".");
      for (size_t y = 0; y < lines.size(); y++)
        for (size_t x = 0; x < lines[y].size(); x++)
          if (lines[y][x] != '-')
            piece.cells[static_cast<size_t>(lines[y][x] - '1')] = {static_cast<int>(x), static_cast<int>(y)};
    }
  }
  for (const auto& [size, rows] : configurations.Members())
    for (const Json& row : rows.Items()) {
      std::vector<std::string> fields = Strings::Split(row.ToText(), "|");
      Combination& combination = levelConfigs[std::stoi(size)].emplace_back();
      for (const std::string& length : Strings::Split(fields[0], "+"))
        combination.lengths.push_back(std::stoul(length));
      combination.buildDirectives.assign(fields.begin() + 1, fields.end());
    }
}

bool WordFillDealer::CanSupport(const Combination& combination, const Words& words) {
  return std::ranges::all_of(combination.lengths, [&](size_t length) {
    auto found = words.find(length);
    // A length that comes twice needs two words, as Build uses none twice.
    return found != words.end() &&
           static_cast<std::ptrdiff_t>(found->second.size()) >= std::ranges::count(combination.lengths, length);
  });
}

// Each piece's first cell, from the left in its upper row, goes to the first cell that is still free.
WordFillLevel WordFillDealer::Build(int size, const Combination& combination, Words words) const {
  WordFillLevel level;
  // 12 cells make 3 by 4, 16 make 4 by 4, and 20 make 4 by 5.
  level.width = size < 16 ? 3 : 4;
  level.height = size / level.width;
  level.letters.assign(static_cast<size_t>(size), ' ');
  for (const std::string& placement : Strings::Split(AnyOf(combination.buildDirectives), ",")) {
    std::vector<std::string>& fitting = words[static_cast<size_t>(LengthOf(placement))];
    std::string word = AnyOf(fitting);
    // The words are a copy of the theme's, so taking one out lasts for this board only.
    std::erase(fitting, word);
    Piece piece = AnyOf(shapeDefs.at(placement.substr(0, 2)));
    for (char letter : placement.substr(2)) piece.Turn(letter);
    // Half of the words run through their shape from the other end; the cells covered are the
    // same.
    if (Random::Shared().Range(0, 2) == 1) std::ranges::reverse(piece.cells);
    auto first =
        *std::ranges::min_element(piece.cells, {}, [](auto& cell) { return std::pair(cell.second, cell.first); });
    int free = static_cast<int>(level.letters.find(' '));
    std::vector<int>& path = level.answerPaths.emplace_back();
    for (auto [x, y] : piece.cells) {
      // Three wide, with cell 4 free and the first cell at (1, 0), the cell at (0, 1) goes to 4 -
      // 1 + 3 = 6. A shape that leaves the grid makes the at below throw.
      path.push_back(free + x - first.first + (y - first.second) * level.width);
      level.letters.at(static_cast<size_t>(path.back())) = word[path.size() - 1];
    }
    level.answers.push_back(word);
  }
  if (int mirrored = Random::Shared().Range(0, 3); mirrored == 1)
    level.HFlip();
  else if (mirrored == 2)
    level.VFlip();
  if (level.width == level.height) {
    for (int turns = Random::Shared().Range(0, 4); turns > 0; turns--) level.Rot();
  } else if (Random::Shared().Range(0, 2) == 1) {
    // Both flips make a half turn. A quarter turn would swap width and height here.
    level.HFlip();
    level.VFlip();
  }
  return level;
}

WordFillLevel WordFillDealer::CreateLevel(int playerLevel) {
  if (WordFillLevel::IsFtuxLevel(playerLevel)) {
    WordFillLevel lesson = WordFillLevel::Lesson(playerLevel);
    // The lesson's theme is drawn too, so that the history knows it has been played.
    categoryHist.Draw({lesson.category});
    return lesson;
  }
  auto [time, size] = levels[std::min(static_cast<size_t>(playerLevel), levels.size() - 1)];
  const Combination* combination = &AnyOf(levelConfigs.at(size));
  std::vector<std::string> fitting;
  for (const auto& [name, words] : categories)
    if (CanSupport(*combination, words)) fitting.push_back(name);
  std::string category = categoryHist.Draw(fitting);
  const Words& words = std::ranges::find(categories, category, [](auto& each) { return each.first; })->second;
  WordFillLevel level = Build(size, *combination, words);
  // Twenty boards at most are built, and the last is taken even if it is ambiguous. The theme
  // stays, so another combination is used only if that theme has the words for it.
  for (int tries = 1; tries < 20 && level.IsAmbiguous(); tries++) {
    if (const Combination& other = AnyOf(levelConfigs.at(size)); CanSupport(other, words)) combination = &other;
    level = Build(size, *combination, words);
  }
  level.time = time;
  level.category = category;
  return level;
}

std::string WordFillBoard::Word() const {
  std::string word;
  for (int cell : spelling) word += level.letters[static_cast<size_t>(cell)];
  return word;
}

bool WordFillBoard::Touch(int cell) {
  // Going back to the cell before the last takes the last one off. This has to come first, as that
  // cell is in the row already and would be refused below.
  if (spelling.size() > 1 && spelling[spelling.size() - 2] == cell) {
    spelling.pop_back();
    return true;
  }
  if (IsUsed(cell) || std::ranges::count(spelling, cell) > 0) return false;
  if (!spelling.empty() && !level.AreNeighbours(spelling.back(), cell)) return false;
  spelling.push_back(cell);
  return true;
}

WordFillBoard::Verdict WordFillBoard::Submit(const std::string& required) {
  std::string word = Word();
  std::set<int> path(spelling.begin(), spelling.end());
  // The row is emptied whatever the verdict, so word and path are taken before.
  spelling.clear();
  if (word.empty()) return Verdict::Nothing;
  if (!required.empty() && word != required) return Verdict::Wrong;
  bool isAnswer = false;
  for (size_t i = 0; i < level.answers.size(); i++) {
    if (level.answers[i] != word) continue;
    isAnswer = true;
    // The right word over other cells would block the cells of other answers, so it isn't accepted
    // as the answer. It can still count below as an extra word, without being looked up.
    if (path != std::set(level.answerPaths[i].begin(), level.answerPaths[i].end())) continue;
    for (int cell : path) used[static_cast<size_t>(cell)] = true;
    usedPaths.insert(path);
    return Verdict::Answer;
  }
  if (!isAnswer && !otherWords->contains(Strings::Lower(word))) return Verdict::Wrong;
  // Cells count once: the same ones again, in any order, are wrong.
  return usedPaths.insert(path).second ? Verdict::ExtraWord : Verdict::Wrong;
}

const std::vector<int>& WordFillBoard::NextAnswer() const {
  // Submit marks whole paths, so the first cell tells for all. There must be an answer left, as
  // the result is used without a check.
  return *std::ranges::find_if(level.answerPaths,
                               [this](const std::vector<int>& path) { return !IsUsed(path.front()); });
}
