/*
 * Builds the track as a list of rows from the bottom up and answers questions about it. A section
 * gets a random length, crate rows and apples between a free lowest and a free highest row, and
 * then a row of signs that shows one word set drawn from randomSet. New rows go on at the end, so
 * until Clear an index keeps meaning the same row. WayOut reads these rows from the signs
 * downwards to find the cheapest way to the open sign.
 */
#include "minigames/snakeblock/SnakeTrack.h"

#include <algorithm>
#include <cmath>

#include "engine/log/Log.h"
#include "engine/values/Random.h"

namespace {
int Chance(int from, int to) { return Random::Shared().Range(from, to + 1); }  // both included
}  // namespace

SnakeTrack::SnakeTrack(const Json& wordData) {
  for (const Json& entry : wordData.Items()) {
    if (entry.Count() <= columns) {
      Log::Error("The snake needs five words a row, not " + entry.Write());
      continue;
    }
    std::vector<std::string>& words = parsedWordData.emplace_back();
    for (const Json& word : entry.Items()) words.push_back(word.ToText());
  }
  if (parsedWordData.empty()) Log::Error("The snake has no words");
  for (int i = 0; i < std::ssize(parsedWordData); i++) randomSet.Add(i, 1);
}

void SnakeTrack::GenerateLevelData(int sections, bool ftux) {
  // A track that goes on gets these three blank rows too, between its old finishing line and the
  // new section.
  rows.resize(rows.size() + 3);
  for (int i = 0; i < sections; i++) AppendWordRowSection(ftux && i == 0);
  rows.emplace_back().cells.fill(Cell::finishLine);
}

void SnakeTrack::AppendWordRowSection(bool ftux) {
  const int length = Chance(7, 14), last = length - 1;
  // Lengths 7 to 9 give 1 * 1.6, cut to one crate row; lengths 10 to 14 give 2 * 1.6, cut to
  // three.
  const int blockers = static_cast<int>(std::floor(length * 0.2) * 1.6);
  RandomSet chosen;
  chosen.AddIntRange(1, last);
  std::vector<int> blockerRows = chosen.Stream(blockers), foodRows;

  // The lowest row and the one below the words stay free: there is always room to choose a column.
  const size_t first = rows.size();
  rows.resize(first + static_cast<size_t>(length));
  auto row = [&](int index) -> Row& { return rows[first + static_cast<size_t>(index)]; };
  // This has to go upwards, since MakeBlockerRow reads the row below, which must be finished by
  // then.
  for (int i = 1; i < last; i++)
    if (std::ranges::count(blockerRows, i))
      MakeBlockerRow(row(i), row(i - 1));
    else
      foodRows.push_back(i);
  Random::Shared().Shuffle(foodRows);
  // This must only shorten the list, as growing it would add row 0. A section of 7 has five inner
  // rows, one of them for crates, so four are left for at most two apples.
  foodRows.resize(static_cast<size_t>(Chance(0, 2)));
  for (int i : foodRows) row(i).cells[static_cast<size_t>(Chance(0, columns - 1))] = Cell::foodSpace;

  AppendWordRow(ftux);
  if (ftux) rows.emplace_back().cells[1] = Cell::blankFtuxMessage;
}

// Crates go on in the columns of the row below, or else wherever they like. One column at least stays open.
void SnakeTrack::MakeBlockerRow(Row& row, const Row& below) {
  // Apples are laid after the crate rows, so whatever isn't blank below is a crate here.
  bool goesOn = std::ranges::any_of(below.cells, [](Cell cell) { return cell != Cell::blank; });
  for (size_t c = 0; c < columns; c++) {
    // Above a crate four of five rolls block the cell, and beside one none does. Without crates
    // below, four of six rolls block it.
    bool blocked = goesOn ? below.cells[c] != Cell::blank && Chance(0, 4) >= 1 : Chance(0, 5) > 1;
    row.cells[c] = blocked ? Cell::obstacle : Cell::blank;
  }
  if (std::ranges::count(row.cells, Cell::obstacle) == columns)
    row.cells[static_cast<size_t>(Chance(0, columns - 1))] = Cell::blank;
}

void SnakeTrack::AppendWordRow(bool ftux) {
  Row& row = rows.emplace_back();
  row.cells.fill(ftux ? Cell::wordBlockadeInvalidFTUX : Cell::wordBlockadeInvalid);
  row.cells[static_cast<size_t>(Chance(0, columns - 1))] = ftux ? Cell::wordBlockadeValidFTUX : Cell::wordBlockadeValid;
  if (randomSet.Count() == 0) randomSet.Reset();
  row.words = randomSet.Roll();
}

bool SnakeTrack::HasWordsAbove(int row) const {
  return std::any_of(rows.begin() + row + 1, rows.end(), [](const Row& above) { return above.words >= 0; });
}

const std::string& SnakeTrack::GetWordForRowColumnIndex(int row, int column) const {
  const Row& signs = rows[static_cast<size_t>(row)];
  const std::vector<std::string>& words = parsedWordData.at(static_cast<size_t>(signs.words));
  Cell cell = signs.cells[static_cast<size_t>(column)];
  bool valid = cell == Cell::wordBlockadeValid || cell == Cell::wordBlockadeValidFTUX;
  // Index 0 is the word that doesn't belong, and column c reads index c + 1, which is why a set
  // needs five words. The one that would have stood in the open sign's column isn't shown.
  return words[valid ? 0 : static_cast<size_t>(column) + 1];
}

// Level 0 takes 0.425 seconds a row, about 2.35 rows a second; level 100 comes to about 2.74.
float SnakeTrack::ClimbingSpeed(int level) { return 1 / (0.425f * std::pow(0.99849f, static_cast<float>(level))); }

bool SnakeTrack::BlocksWay(Cell cell) {
  return cell == Cell::obstacle || cell == Cell::wordBlockadeInvalid || cell == Cell::wordBlockadeInvalidFTUX;
}

// From the signs down: what each column of a row costs, in steps to the side.
int SnakeTrack::WayOut(int row, int column) const {
  constexpr float never = 1e6f, apple = 1.5f;
  auto signs = std::find_if(rows.begin() + row, rows.end(), [](const Row& above) { return above.words >= 0; });
  if (signs == rows.end()) return column;
  std::array<float, columns> cost{};
  int best = column;
  for (int r = static_cast<int>(signs - rows.begin()); r >= row; r--) {
    const auto& cells = rows[static_cast<size_t>(r)].cells;
    // In the sign row only the open sign's column costs 0, because from the others no walk even
    // begins. If that is column 2, a blank row below costs 2, 1, 0 and 1 from left to right.
    std::array<float, columns> above = std::exchange(cost, {});
    for (int from = 0; from < columns; from++) {
      cost[static_cast<size_t>(from)] = never;
      for (int side : {-1, 1}) {
        float way = 0;
        // Walks to one side until a blocked cell or the edge, as crates can't be crossed. An apple
        // takes 1.5 steps off for all cells from there on.
        for (int to = from; to >= 0 && to < columns && !BlocksWay(cells[static_cast<size_t>(to)]); to += side, way++) {
          if (cells[static_cast<size_t>(to)] == Cell::foodSpace) way -= apple;
          float whole = way + above[static_cast<size_t>(to)];
          // Staying in the column is tried first, so it wins a tie and the snake isn't sent aside
          // for nothing.
          if (whole >= cost[static_cast<size_t>(from)]) continue;
          cost[static_cast<size_t>(from)] = whole;
          if (r == row && from == column) best = to;
        }
      }
    }
  }
  // Compared with half of never, because an apple on a dead end pulls its sum a little below never
  // without opening a way.
  return cost[static_cast<size_t>(column)] < never / 2 ? best : -1;
}
