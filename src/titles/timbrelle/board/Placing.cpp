/*
 * Lays a shape over the board with its first unconcealed block on a given cell and looks at what
 * is underneath. Fits and Cells both go through Under, so testing and placing agree on the
 * position.
 */
#include "titles/timbrelle/board/Placing.h"

namespace Cubrix::Placing {
namespace {
int Under(const PlayerGridLayout& board, const Shape::Block& block, const Shape::Block& first, int cell) {
  // With the first block at row 0, column 2 and the cell at 4, 4, a block at 1, 0 lands on 5, 2.
  return board.CellAt(board.Row(cell) + block.row - first.row, board.Column(cell) + block.column - first.column);
}
}  // namespace

bool Fits(const PlayerGridLayout& board, const Shape& shape, int cell) {
  if (!board.IsFree(cell)) return false;
  const Shape::Block& first = shape.First();
  for (const Shape::Block& block : shape.blocks)
    if (!block.concealed && !board.IsFree(Under(board, block, first, cell))) return false;
  return true;
}

bool FitsSomewhere(const PlayerGridLayout& board, const Shape& shape) {
  for (int cell = 0; cell < board.CellCount(); cell++)
    if (Fits(board, shape, cell)) return true;
  return false;
}

std::vector<int> Cells(const PlayerGridLayout& board, const Shape& shape, int cell) {
  std::vector<int> cells;
  // Filled cells are included, and whether the shape fits isn't asked.
  for (const Shape::Block& block : shape.blocks)
    if (int under = Under(board, block, shape.First(), cell); under >= 0 && board.IsOn(under)) cells.push_back(under);
  return cells;
}
}  // namespace Cubrix::Placing
