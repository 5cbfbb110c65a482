/*
 * Finds the closed loops among a layout's cell links and turns some of them round, as a seeded
 * generator decides. GetMetadata draws the seed that goes with a level. SetupLoops walks the loops
 * in the order of extraGridData, with one draw for each, so that order matters as much as the
 * seed.
 */
#include "titles/timbrelle/levels/LoopMechanicManager.h"

#include <algorithm>
#include <set>

#include "engine/values/Random.h"

namespace Cubrix {
namespace {
constexpr const char* seedKey = "dir_randseed";

// From this cell on; empty where the way ends or never comes back here.
std::vector<int> Walk(const GridLayout& layout, int start, std::set<int>& visited) {
  std::vector<int> loop;
  int cell = start;
  do {
    const GridCellData* link = layout.Extra(cell);
    // The limit on size ends a way that circles without its start: 1 to 2 to 3 to 2 never comes
    // back to 1.
    if (!link || link->loopNextCell < 0 || static_cast<int>(loop.size()) >= layout.CellCount()) return {};
    visited.insert(cell);
    loop.push_back(cell);
    cell = link->loopNextCell;
  } while (cell != start);
  return loop;
}
}  // namespace

LevelMechanicMetadata LoopMechanicManager::GetMetadata() {
  return {MechanicType::Loops, Json::Object({{seedKey, Random::Shared().Range(0, 1000)}})};
}

std::vector<std::vector<int>> LoopMechanicManager::SetupLoops(GridLayout& layout,
                                                              const LevelMechanicMetadata& metadata) {
  // A generator of its own, so that the seed decides nothing else in the game.
  Random random;
  if (int seed; Strings::Parse(metadata.mechanicData[seedKey].ToText(), seed))
    random = Random(static_cast<uint64_t>(seed));

  std::vector<std::vector<int>> loops;
  std::set<int> visited;
  for (size_t i = 0; i < layout.extraGridData.size(); i++) {
    int start = layout.extraGridData[i].cellId;
    if (visited.contains(start)) continue;
    std::vector<int> loop = Walk(layout, start, visited);
    if (loop.empty()) continue;
    // A second run with the same seed on the same layout would turn these loops back again.
    if (random.Range(1, 101) % 2 == 0) {
      std::ranges::reverse(loop);
      // Loop 3, 4, 13, 12 is now 12, 13, 4, 3, and the remainder links the last cell, 3, to 12.
      for (size_t at = 0; at < loop.size(); at++)
        layout.MakeExtra(loop[at]).loopNextCell = loop[(at + 1) % loop.size()];
    }
    loops.push_back(std::move(loop));
  }
  return loops;
}
}  // namespace Cubrix
