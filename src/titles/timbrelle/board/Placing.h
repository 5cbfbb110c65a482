#pragma once

#include "titles/timbrelle/board/GridLayout.h"
#include "titles/timbrelle/board/Shape.h"

// Where pieces fit. The cell given is that of the shape's first block.
namespace Cubrix::Placing {
bool Fits(const PlayerGridLayout& board, const Shape& shape, int cell);
bool FitsSomewhere(const PlayerGridLayout& board, const Shape& shape);
// Those under all its blocks, concealed ones included, as far as the board has them.
std::vector<int> Cells(const PlayerGridLayout& board, const Shape& shape, int cell);
}  // namespace Cubrix::Placing
