/*
 * Builds a board by laying words one after another into a grid, each pushing aside what is there,
 * the reverse of popping. Taken off in the opposite order, each word leaves the grid as it was
 * before it came, which gives every board a solution. For each word GetRandomSurface draws a place
 * from the horizontal and vertical surfaces, weighted towards the top and the middle, and one of
 * the two Place methods inserts it. Generate gives up if a word finds no place, and Deal then
 * tries other words.
 */
#include "minigames/wordballoons/WordBalloonGridGenerator.h"

#include <algorithm>
#include <cmath>

#include "core/RandomSet.h"

namespace {
// The middle column has all of it, the outer ones next to nothing.
float BalloonColumnWeight(int column) {
  // Column 4 gives t = 1 and weight 1, column 2 gives 0.5 and 0.76, column 0 gives 0 and 0.05.
  float t = 1 - std::abs(4.f - static_cast<float>(column)) / 4;
  return 0.05f + 0.95f * t * (2 - t);
}
// 100 at the top, nothing in the last row.
float BalloonRowWeight(int row) {
  // Falls steeply at first: row 0 weighs 100, row 1 about 56, row 5 about 13 and row 10 nothing.
  float t = static_cast<float>(row) / 10 - 1;
  return 100 * (1 - std::sqrt(1 - t * t));
}
}  // namespace

int WordBalloonGridGenerator::Surface::Weight() const {
  float weight = 0;
  // A wide surface gathers the weight of all its columns. A single column at the top weighs 11 in
  // the middle and 1 at the edge; low down at the edge it rounds to 0, and GetRandomSurface leaves
  // it out.
  for (int column = firstColumn; column < firstColumn + width; column++)
    weight += BalloonRowWeight(rowIndex) / 9 * BalloonColumnWeight(column);
  return static_cast<int>(std::nearbyint(weight));
}

// Rows of neighbouring columns that reach down to there and have room for one more letter.
std::vector<WordBalloonGridGenerator::Surface> WordBalloonGridGenerator::HorizontalSurfaces() const {
  std::vector<Surface> surfaces;
  for (int row = 0; row < MAXIMUM_GRID_HEIGHT; row++) {
    bool open = false;
    for (int column = 0; column < MAXIMUM_GRID_WIDTH; column++) {
      // With heights 2, 2, 0 and 1, row 1 has a surface of width 2 and, past the empty column,
      // another of width 1. A full column breaks a surface as well, since an insertion would push
      // its last letter out.
      bool fits = Height(column) >= row && Height(column) < MAXIMUM_GRID_HEIGHT;
      if (fits && !open) surfaces.push_back({OrientationType::HORIZONTAL, row, column, 0});
      if (fits) surfaces.back().width++;
      open = fits;
    }
  }
  return surfaces;
}

// Below each column; and at the top anywhere as long as a column is empty, as the others then make room.
std::vector<WordBalloonGridGenerator::Surface> WordBalloonGridGenerator::VerticalSurfaces() const {
  std::vector<Surface> surfaces;
  if (std::ranges::any_of(columns, &Column::empty))
    for (int column = 0; column < MAXIMUM_GRID_WIDTH; column++)
      surfaces.push_back({OrientationType::VERTICAL, 0, column, 1});
  for (int row = 1; row < MAXIMUM_GRID_HEIGHT; row++)
    for (int column = 0; column < MAXIMUM_GRID_WIDTH; column++)
      if (Height(column) == row) surfaces.push_back({OrientationType::VERTICAL, row, column, 1});
  return surfaces;
}

std::optional<WordBalloonGridGenerator::Surface> WordBalloonGridGenerator::GetRandomSurface(int length) const {
  std::vector<Surface> candidates;
  for (const Surface& surface : HorizontalSurfaces())
    if (surface.width >= length) candidates.push_back(surface);
  // An upright word needs its whole length below the surface, while a level one needs it in width.
  for (const Surface& surface : VerticalSurfaces())
    if (MAXIMUM_GRID_HEIGHT - surface.rowIndex >= length) candidates.push_back(surface);
  RandomSet bag;
  for (size_t i = 0; i < candidates.size(); i++)
    if (int weight = candidates[i].Weight(); weight > 0) bag.Add(static_cast<int>(i), weight);
  if (bag.Count() == 0) return {};
  return candidates[static_cast<size_t>(bag.Roll())];
}

void WordBalloonGridGenerator::PlaceUpright(const std::string& word, size_t index, const Surface& surface) {
  auto at = columns.begin() + surface.firstColumn;
  // The column is taken, so the word gets a new one there and an empty column is given up for it,
  // which keeps the width. VerticalSurfaces offers the top row only while such a column exists.
  if (surface.rowIndex == 0 && !at->empty()) {
    auto isEmpty = [](const Column& column) { return column.empty(); };
    auto gap = std::find_if(at, columns.end(), isEmpty);
    // Searched to the right first, then to the left. The base of a reverse iterator lies one past
    // its element, hence the step back.
    if (gap == columns.end()) gap = std::find_if(std::make_reverse_iterator(at), columns.rend(), isEmpty).base() - 1;
    columns.erase(gap);
    // Counted again from the start, because erasing has made the old iterator invalid.
    at = columns.insert(columns.begin() + surface.firstColumn, Column());
  }
  for (size_t i = 0; i < word.size(); i++) at->push_back({word[i], index, i});
}

void WordBalloonGridGenerator::PlaceSideBySide(const std::string& word, size_t index, const Surface& surface) {
  int start = 0, room = surface.width - static_cast<int>(word.size());
  if (room > 0) {
    RandomSet bag;
    for (int i = 0; i < room; i++)
      bag.Add(i, static_cast<int>(std::nearbyint(100 * BalloonColumnWeight(surface.firstColumn + i))));
    start = bag.Roll();
  }
  for (size_t i = 0; i < word.size(); i++) {
    Column& column = columns[static_cast<size_t>(surface.firstColumn + start) + i];
    // Letters from this row on move down by one and rise again when the word is popped. The
    // surface has made sure that the column reaches this row.
    column.insert(column.begin() + surface.rowIndex, {word[i], index, i});
  }
}

std::optional<WordBalloonLevelData> WordBalloonGridGenerator::Generate(const std::vector<std::string>& wordList) {
  WordBalloonGridGenerator grid;
  WordBalloonLevelData level;
  level.requiredWords = wordList;
  for (size_t i = 0; i < wordList.size(); i++) {
    std::optional<Surface> surface = grid.GetRandomSurface(static_cast<int>(wordList[i].size()));
    if (!surface) return {};
    if (surface->orientation == OrientationType::VERTICAL)
      grid.PlaceUpright(wordList[i], i, *surface);
    else
      grid.PlaceSideBySide(wordList[i], i, *surface);
  }
  // Columns without letters go before slots are numbered, as the board closes such gaps too.
  std::erase_if(grid.columns, [](const Column& column) { return column.empty(); });
  size_t width = grid.columns.size(), height = 0;
  for (const Column& column : grid.columns) height = std::max(height, column.size());
  level.columnLimit = static_cast<int>(width);
  level.gridData.resize(width * height);
  // The last word laid lies on top of the others and must go first, so the solutions run
  // backwards: of three words, word 0 has entry 2.
  for (auto word = wordList.rbegin(); word != wordList.rend(); ++word)
    level.gridSolutionData.push_back({*word, std::vector<int>(word->size())});
  for (size_t x = 0; x < width; x++)
    for (size_t y = 0; y < grid.columns[x].size(); y++) {
      const Letter& letter = grid.columns[x][y];
      // Numbered row by row, as the board reads it: column 2 in row 1 of a grid 6 wide is slot 8.
      // Below short columns the entries stay empty.
      level.gridData[x + y * width] = letter.letter;
      level.gridSolutionData[wordList.size() - 1 - letter.word].slotSequence[letter.place] =
          static_cast<int>(x + y * width);
    }
  return level;
}

WordBalloonLevelData WordBalloonGridGenerator::Deal(WordBalloonDataManager& words, int amountOfWords) {
  for (int tries = 1;; tries++) {
    WordBalloonWordData draw = words.GetWords(amountOfWords);
    if (std::optional<WordBalloonLevelData> level = Generate(draw.requiredWords)) {
      level->category = draw.category;
      return *level;
    }
    // Each failed try draws new words, and after every 20 failures one word fewer is asked for:
    // from 5 words, tries 21 to 40 ask for 4.
    if (tries % 20 == 0) amountOfWords--;
  }
}
