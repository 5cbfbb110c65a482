#pragma once

#include <vector>

#include "engine/values/Geometry.h"

// Where the rows of a board lie: in one, two or three columns, with one size of cells that lets all of them fit.
struct BoardLayout {
  int rows = 0;
  int columns = 1;
  int rowsPerColumn = 0;
  int widestLine = 0;  // letters across the board where it is widest

  float cellSize = 0;
  float firstColumn = 0;     // its distance from the area's left edge
  bool hasLongLine = false;  // one column whose cells are as large as its longest word allows

  BoardLayout() = default;
  explicit BoardLayout(const std::vector<int>& lengths);  // of the rows' words, in the order of the board

  // What the rows need of an area to stand comfortably; on tall screens they would drift apart.
  Vec2 Room(Vec2 area, float gap) const;
  // `gap` is that between two cells, as a part of a cell.
  void Fit(Vec2 area, float gap);
  static float RowWidth(int letters, float cellSize, float gap);
  // The lower left corners of rows of such widths, from the lower left corner of the area.
  std::vector<Vec2> Places(Vec2 area, float gap, const std::vector<float>& widths) const;

 private:
  float CellsAcross(float gap) const;
};
