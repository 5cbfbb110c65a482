#pragma once

#include "titles/timbrelle/board/PieceBag.h"
#include "titles/timbrelle/board/Placing.h"

namespace Cubrix {
enum class PowerUpType { Trash, Bomb, Fill };
constexpr std::pair<std::string_view, PowerUpType> powerUpNames[] = {
    {"Trash", PowerUpType::Trash}, {"Bomb", PowerUpType::Bomb}, {"Fill", PowerUpType::Fill}};
constexpr auto& Names(PowerUpType) { return powerUpNames; }

// What a move has done, in the order in which it is to be shown.
struct Turn {
  struct Hit {
    int cell;
    bool cracked;  // a stone that holds out once more; otherwise the cell is empty now
  };
  using Line = std::vector<Hit>;

  bool made = false;        // false: the move isn't possible, and nothing has changed
  std::vector<int> filled;  // the cells that the piece has taken
  BlockColorType color = BlockColorType::None;
  Line blast;               // what the bomb has hit
  std::vector<Line> lines;  // full ones: rows from the top, then columns from the left
  size_t rows = 0;          // how many of them are rows
  bool won = false;
  bool refilled = false;  // three new pieces lie there
};

// The rules of a level in play. Each move is settled at once; whoever shows it takes the time for that. Knows no
// screen, no player and no price.
class BlockGame {
 public:
  BlockGame(Level level, PieceRules rules);

  Level level;
  PieceRules rules;  // for the next pieces

  const PlayerGridLayout& Board() const { return level.gridLayout; }
  const ShapeInfoData& Offered(int slot) const { return level.usableShapeIds.at(static_cast<size_t>(slot)); }
  bool HasPiece(int slot) const { return Offered(slot).shapeId != ShapeInfoData::none; }
  bool Fits(int slot, int heading, int cell) const;
  // The first heading, turned on from this one, in which the piece fits somewhere; -1 when it fits nowhere.
  int FittingHeading(int slot, int heading = 0) const;
  bool AnythingFits() const;

  // The cell is that of the piece's first block.
  Turn Place(int slot, int heading, int cell);
  Turn Use(PowerUpType helper, int cell);  // a bomb or a rainbow block that isn't on offer
  Turn Discard(int slot);
  void Refill();  // three new pieces, whatever is left of the old ones

 private:
  void Act(Turn& turn, const ShapeInfoData& piece, const Shape& shape, int cell);
  void Settle(Turn& turn);  // clears full lines, and tells whether that was the last one needed
  std::vector<std::vector<int>> FullLines(bool rows) const;
  void CountGoals(const std::vector<int>& cells, bool line);
  Turn::Line Clear(const std::vector<int>& cells);
  ShapeInfoData& Slot(int slot) { return level.usableShapeIds.at(static_cast<size_t>(slot)); }

  PieceBag bag;
};
}  // namespace Cubrix
