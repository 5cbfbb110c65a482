#include "titles/timbrelle/board/BlockGame.h"

#include <algorithm>

namespace Cubrix {
namespace {
constexpr int stoneBreakLimit = 2;
}

BlockGame::BlockGame(Level start, PieceRules pieces) : level(std::move(start)), rules(std::move(pieces)) {
  PlayerGridLayout& board = level.gridLayout;
  for (int cell = 0; cell < board.CellCount(); cell++)
    if (board.Has(cell, Stone) && board.Block(cell).breaksRequired < 1) board.Block(cell) = {{}, stoneBreakLimit};
  if (level.usableShapeIds.empty()) Refill();
}

bool BlockGame::Fits(int slot, int heading, int cell) const {
  const Shape* shape = Shape::Find(Offered(slot).shapeId, heading);
  return shape && Placing::Fits(Board(), *shape, cell);
}

int BlockGame::FittingHeading(int slot, int heading) const {
  if (!HasPiece(slot)) return -1;
  for (int turns = 0; turns < Shape::headings; turns++) {
    int turned = (heading + turns) % Shape::headings;
    if (Placing::FitsSomewhere(Board(), *Shape::Find(Offered(slot).shapeId, turned))) return turned;
  }
  return -1;
}

bool BlockGame::AnythingFits() const {
  for (int slot = 0; slot < static_cast<int>(Level::offered); slot++)
    if (FittingHeading(slot) >= 0) return true;
  return false;
}

Turn BlockGame::Place(int slot, int heading, int cell) {
  if (!Fits(slot, heading, cell)) return {};
  Turn turn{.made = true};
  Act(turn, Offered(slot), *Shape::Find(Offered(slot).shapeId, heading), cell);
  Slot(slot) = {};
  Settle(turn);
  return turn;
}

Turn BlockGame::Use(PowerUpType helper, int cell) {
  ShapeInfoData piece{Shape::fill, BlockColorType::ColorRainbow};
  if (helper == PowerUpType::Bomb) piece = {Shape::bomb, BlockColorType::None};
  const Shape& shape = *Shape::Find(piece.shapeId);
  if (!Placing::Fits(Board(), shape, cell)) return {};
  Turn turn{.made = true};
  Act(turn, piece, shape, cell);
  Settle(turn);
  return turn;
}

Turn BlockGame::Discard(int slot) {
  if (!HasPiece(slot)) return {};
  Turn turn{.made = true};
  Slot(slot) = {};
  Settle(turn);
  return turn;
}

void BlockGame::Refill() { level.usableShapeIds = bag.Draw(level, rules); }

void BlockGame::Act(Turn& turn, const ShapeInfoData& piece, const Shape& shape, int cell) {
  std::vector<int> cells = Placing::Cells(Board(), shape, cell);
  if (piece.shapeId == Shape::bomb) {
    CountGoals(cells, false);
    turn.blast = Clear(cells);
    return;
  }
  for (int taken : cells) level.gridLayout.Block(taken).fillColorType = piece.shapeColor;
  turn.filled = std::move(cells);
  turn.color = piece.shapeColor;
}

void BlockGame::Settle(Turn& turn) {
  // All lines are found before the first one goes: where two cross, that cell is hit twice.
  std::vector<std::vector<int>> lines = FullLines(true);
  turn.rows = lines.size();
  for (auto& column : FullLines(false)) lines.push_back(std::move(column));
  for (const auto& line : lines) {
    CountGoals(line, true);
    turn.lines.push_back(Clear(line));
  }

  auto reached = [](const Goal& goal) { return goal.currentValue >= goal.targetValue; };
  turn.won = level.gameMode == GameMode::Challenge && std::ranges::all_of(level.goals, reached);
  if (turn.won || !std::ranges::all_of(level.usableShapeIds, [](auto& piece) { return piece == ShapeInfoData(); }))
    return;
  Refill();
  turn.refilled = true;
}

std::vector<std::vector<int>> BlockGame::FullLines(bool rows) const {
  std::vector<std::vector<int>> lines;
  int count = rows ? Board().RowCount() : Board().columnCount, length = rows ? Board().columnCount : Board().RowCount();
  for (int i = 0; i < count; i++) {
    std::vector<int> line;
    bool full = true;
    for (int along = 0; along < length && full; along++) {
      int cell = rows ? Board().CellAt(i, along) : Board().CellAt(along, i);
      if (!Board().IsOn(cell)) continue;
      full = Board().IsFilled(cell);
      line.push_back(cell);
    }
    if (full && !line.empty()) lines.push_back(std::move(line));
  }
  return lines;
}

void BlockGame::CountGoals(const std::vector<int>& cells, bool line) {
  const PlayerGridLayout& board = Board();
  auto those = [&](auto&& wanted) { return static_cast<int>(std::ranges::count_if(cells, wanted)); };
  for (Goal& goal : level.goals) {
    switch (goal.goalType) {
      case GoalType::None:
        break;
      // A line of a single cell is both.
      case GoalType::ClearRows:
        goal.currentValue += line && board.Row(cells.front()) == board.Row(cells.back());
        break;
      case GoalType::ClearColumns:
        goal.currentValue += line && board.Column(cells.front()) == board.Column(cells.back());
        break;
      case GoalType::ClearJellies:
        goal.currentValue += those([&](int cell) { return board.Has(cell, Dot); });
        break;
      case GoalType::ClearStones:
        goal.currentValue += those(
            [&](int cell) { return board.Has(cell, Stone) && board.Block(cell).breaksRequired < stoneBreakLimit; });
        break;
      case GoalType::RemoveBlocks:
        goal.currentValue += those([&](int cell) {
          BlockColorType color = board.Block(cell).fillColorType;
          return color == goal.goalColorValue || color == BlockColorType::ColorRainbow;
        });
        break;
    }
  }
}

Turn::Line BlockGame::Clear(const std::vector<int>& cells) {
  Turn::Line hits;
  for (int cell : cells) {
    level.gridLayout.Remove(cell, Dot);
    BlockData& block = level.gridLayout.Block(cell);
    bool cracked = block.breaksRequired >= stoneBreakLimit;
    if (cracked) {
      block.breaksRequired--;
    } else {
      level.gridLayout.Remove(cell, blockTypes);
      block = {};
    }
    hits.push_back({cell, cracked});
  }
  return hits;
}
}  // namespace Cubrix
