#pragma once

#include <map>

#include "engine/values/Random.h"
#include "titles/timbrelle/board/Level.h"

namespace Cubrix {
// What kind of pieces come. Chances are out of 10,000.
struct PieceRules {
  std::vector<int> allowed;  // shape ids
  bool easy = false;         // the three fit onto the board together
  int bombChance = 0;        // of a helper in place of a piece, while a hole of one cell cannot be filled otherwise
  int fillChance = 0;
};

// Draws the pieces on offer. Each shape and each colour comes up three times at most before all are there again.
class PieceBag {
 public:
  std::vector<ShapeInfoData> Draw(const Level& level, const PieceRules& rules);

 private:
  class Pool {
   public:
    int Pick(Random& random, const std::vector<int>& all);

   private:
    static constexpr int mostPicks = 3;
    std::vector<int> left;
    std::map<int, int> picks;
  };

  // The cells that the piece would take, in its first heading; none where it fits nowhere.
  static std::vector<int> PlaceFor(int shapeId, const PlayerGridLayout& board);

  std::optional<ShapeInfoData> DrawHelper(const PieceRules& rules);
  // While it is easy the piece fits beside the earlier ones, and the board fills up with them. That ends with the first
  // one for which there is no room.
  int DrawShape(const PieceRules& rules, bool& easy, PlayerGridLayout& board);

  Random random;
  Pool shapes, colors;
};
}  // namespace Cubrix
