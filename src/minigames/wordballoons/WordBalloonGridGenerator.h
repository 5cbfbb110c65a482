#pragma once

#include <optional>

#include "minigames/wordballoons/WordBalloonLevel.h"

// Hangs words below the roof, one after the other, upright or side by side: mostly high up and near the middle. What
// comes later pushes the letters of earlier words down or aside, so that they find together again once it has been
// popped.
class WordBalloonGridGenerator {
 public:
  static constexpr int MAXIMUM_GRID_WIDTH = 9, MAXIMUM_GRID_HEIGHT = 11;

  // None where a word finds no place.
  static std::optional<WordBalloonLevelData> Generate(const std::vector<std::string>& wordList);
  // Words of one theme; other ones where they find no place, and at last one fewer.
  static WordBalloonLevelData Deal(WordBalloonDataManager& words, int amountOfWords);

 private:
  enum class OrientationType { HORIZONTAL, VERTICAL };
  struct Surface {  // where a word may go
    OrientationType orientation;
    int rowIndex, firstColumn, width;
    int Weight() const;
  };
  struct Letter {
    char letter;
    size_t word, place;
  };
  using Column = std::vector<Letter>;  // from the top

  int Height(int column) const { return static_cast<int>(columns[static_cast<size_t>(column)].size()); }
  std::vector<Surface> HorizontalSurfaces() const;
  std::vector<Surface> VerticalSurfaces() const;
  std::optional<Surface> GetRandomSurface(int length) const;
  void PlaceUpright(const std::string& word, size_t index, const Surface& surface);
  void PlaceSideBySide(const std::string& word, size_t index, const Surface& surface);

  std::vector<Column> columns = std::vector<Column>(MAXIMUM_GRID_WIDTH);
};
