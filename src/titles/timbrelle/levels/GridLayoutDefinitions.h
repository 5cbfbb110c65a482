#pragma once

#include "titles/timbrelle/board/GridLayout.h"

namespace Cubrix {
// The boards, and what can lie on them: game/Timbrelle/Boards.txt, which shows them as they look. Levels name them by
// their place there, from 1 on.
namespace GridLayoutDefinitions {
const std::vector<GridLayout>& GetGridLayoutsByType(NodeType type);  // BlankSpace for the boards, Dot, Stone or Loop
const GridLayout* Find(NodeType type, int id);                       // null for an id that there isn't
}  // namespace GridLayoutDefinitions
}  // namespace Cubrix
