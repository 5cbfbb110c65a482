#pragma once

#include "titles/timbrelle/board/Level.h"

namespace Cubrix {
// Loops are tracks that run over some cells of the board. A level shows each in the same direction every time.
namespace LoopMechanicManager {
LevelMechanicMetadata GetMetadata();  // for a level that gets loops
// Finds the closed loops of the layout and turns each one's direction as the metadata's seed says.
std::vector<std::vector<int>> SetupLoops(GridLayout& layout, const LevelMechanicMetadata& metadata);
}  // namespace LoopMechanicManager
}  // namespace Cubrix
