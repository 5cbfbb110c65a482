#pragma once

#include <array>

#include "titles/timbrelle/board/BlockGame.h"

namespace Cubrix {
// Somebody who plays by themselves: puts pieces where they leave the fewest edges and holes, and fills lines that
// count.
class BlockPlayer {
 public:
  struct Habits {
    float error = 0;         // how far places are misjudged
    bool looksAhead = true;  // whether the other pieces still fit then
    int forgetsToTurn = 0;   // one piece in so many; 0 for none
  };
  struct Choice {
    int slot, heading, cell;  // the cell of the first block
    float fault;
  };

  explicit BlockPlayer(Habits habits) : habits(habits) {}

  std::optional<Choice> Choose(const BlockGame& game);  // none where nothing fits

 private:
  struct Line {
    int missing = 0;
    float worth = 0;
  };
  using Lines = std::array<Line, GridLayout::zenColumns>;

  void Look(const BlockGame& game);
  float Fault(const PlayerGridLayout& board, const Shape& shape, int anchor) const;

  Habits habits;
  Random random;
  Lines rows, columns;
  // The board as it is seen once for all places: what lies around each cell, and which are taken. The last one stands
  // for all beyond the edge.
  static constexpr size_t beyond = 100;
  std::array<std::array<size_t, 4>, beyond> around{};
  std::array<bool, beyond + 1> taken{};
};
}  // namespace Cubrix
