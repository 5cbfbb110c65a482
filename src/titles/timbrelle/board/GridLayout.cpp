/*
 * Works out where cells lie, what they carry and how they adjoin, all by a cell's index in
 * gridData. CellAt tests the edges, so Towards, which steps through it, gives -1 off the board,
 * and Between finds a direction by trying Towards. Has reads the type bits for Count and Merge.
 */
#include "titles/timbrelle/board/GridLayout.h"

#include <algorithm>

namespace Cubrix {
int GridLayout::CellAt(int row, int column) const {
  return row >= 0 && row < RowCount() && column >= 0 && column < columnCount ? row * columnCount + column : -1;
}

int GridLayout::Towards(int cell, Direction direction) const {
  int row = Row(cell), column = Column(cell);
  switch (direction) {
    case Direction::None:
      return cell;
    case Direction::Up:
      return CellAt(row - 1, column);
    case Direction::Right:
      return CellAt(row, column + 1);
    case Direction::Down:
      return CellAt(row + 1, column);
    case Direction::Left:
      return CellAt(row, column - 1);
  }
  return -1;
}

// next must be a real cell: -1 would match the first direction that leads off the board.
Direction GridLayout::Between(int cell, int next) const {
  for (Direction direction : {Direction::Up, Direction::Down, Direction::Right, Direction::Left})
    if (Towards(cell, direction) == next) return direction;
  return Direction::None;
}

bool GridLayout::Has(int cell, NodeType type) const {
  if (cell < 0 || cell >= CellCount()) return false;
  int value = gridData[static_cast<size_t>(cell)];
  // All bits of type must be set: 3 (BlankSpace and Dot) has Dot, as 3 & 2 is 2. Void needs its
  // own test, since a mask of 0 would match any value.
  return type == Void ? value == 0 : (value & type) == type;
}

int GridLayout::Count(NodeType type) const {
  int count = 0;
  for (int cell = 0; cell < CellCount(); cell++) count += Has(cell, type);
  return count;
}

const GridCellData* GridLayout::Extra(int cell) const {
  auto found = std::ranges::find(extraGridData, cell, &GridCellData::cellId);
  return found == extraGridData.end() ? nullptr : &*found;
}

GridCellData& GridLayout::MakeExtra(int cell) {
  auto found = std::ranges::find(extraGridData, cell, &GridCellData::cellId);
  // The reference lasts until the vector grows again, so don't keep it across another MakeExtra.
  return found == extraGridData.end() ? extraGridData.emplace_back(cell) : *found;
}

void GridLayout::Merge(const GridLayout& overlay, NodeType type) {
  for (int cell = 0; cell < std::min(CellCount(), overlay.CellCount()); cell++) {
    // An overlay cell marks a place when it is exactly BlankSpace; one with further bits is passed
    // over.
    if (!IsOn(cell) || overlay.gridData[static_cast<size_t>(cell)] != BlankSpace) continue;
    if (type == Dot && Has(cell, Loop)) continue;
    if (type == Stone && (Has(cell, CoinReward) || Has(cell, LifeReward))) continue;
    // Together with the test for dots above, this keeps dots off loops whichever of the two is
    // merged first.
    if (type == Loop) Remove(cell, Dot | ColorDot);
    Set(cell, type);
  }
  for (const GridCellData& extra : overlay.extraGridData) {
    GridCellData& own = MakeExtra(extra.cellId);
    if (type == Loop) own.loopNextCell = extra.loopNextCell;
  }
}
}  // namespace Cubrix
