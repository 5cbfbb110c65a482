#include "titles/timbrelle/board/BlockPlayer.h"

#include <algorithm>

namespace Cubrix {
std::optional<BlockPlayer::Choice> BlockPlayer::Choose(const BlockGame& game) {
  Look(game);
  std::vector<Choice> choices;
  for (int slot = 0; slot < static_cast<int>(Level::offered); slot++) {
    if (!game.HasPiece(slot)) continue;
    bool forgets =
        habits.forgetsToTurn > 0 && random.Range(0, habits.forgetsToTurn) == 0 && game.FittingHeading(slot) == 0;
    for (int heading = 0; heading < (forgets ? 1 : Shape::headings); heading++) {
      const Shape& shape = *Shape::Find(game.Offered(slot).shapeId, heading);
      Choice best{slot, heading, -1, 1e9f};
      for (int cell = 0; cell < game.Board().CellCount(); cell++) {
        if (!Placing::Fits(game.Board(), shape, cell)) continue;
        float fault = Fault(game.Board(), shape, cell) + habits.error * random.Range(-1.0f, 1.0f);
        if (fault < best.fault) best.fault = fault, best.cell = cell;
      }
      if (best.cell >= 0) choices.push_back(best);
    }
  }
  if (choices.empty()) return {};
  std::ranges::sort(choices, {}, &Choice::fault);
  if (!habits.looksAhead) return choices.front();
  for (const Choice& choice : choices) {
    BlockGame after = game;
    after.Place(choice.slot, choice.heading, choice.cell);
    bool allFit = true;
    for (int slot = 0; slot < static_cast<int>(Level::offered); slot++)
      allFit &= !after.HasPiece(slot) || after.FittingHeading(slot) >= 0;
    if (allFit) return choice;
  }
  return choices.front();
}

// Which lines are worth filling.
void BlockPlayer::Look(const BlockGame& game) {
  const PlayerGridLayout& board = game.Board();
  for (auto* lines : {&rows, &columns}) lines->fill({});
  auto isWanted = [&](int cell) { return board.Has(cell, Dot) || board.Has(cell, Stone); };
  int left = 0;
  for (int cell = 0; cell < board.CellCount(); cell++) left += isWanted(cell);
  float worth = 0.5f + 2.0f / static_cast<float>(std::max(left, 1));  // the last few shall not be put off for ever
  for (int cell = 0; cell < board.CellCount(); cell++) {
    for (Line* line :
         {&rows.at(static_cast<size_t>(board.Row(cell))), &columns.at(static_cast<size_t>(board.Column(cell)))}) {
      line->missing += board.IsFree(cell);
      line->worth += isWanted(cell) ? worth : 0;
    }
  }
  taken.fill(true);
  for (int cell = 0; cell < board.CellCount(); cell++) {
    taken.at(static_cast<size_t>(cell)) = !board.IsFree(cell);
    auto neighbour = around.at(static_cast<size_t>(cell)).begin();
    for (Direction direction : {Direction::Up, Direction::Right, Direction::Down, Direction::Left}) {
      int next = board.Towards(cell, direction);
      *neighbour++ = next < 0 ? beyond : static_cast<size_t>(next);
    }
  }
  for (const Goal& goal : game.level.goals) {
    if (!goal.Left()) continue;
    if (goal.goalType == GoalType::ClearRows)
      for (Line& row : rows) row.worth += 1;
    if (goal.goalType == GoalType::ClearColumns)
      for (Line& column : columns) column.worth += 1;
  }
}

// Edges and holes that the piece would leave, less what it does for the lines.
float BlockPlayer::Fault(const PlayerGridLayout& board, const Shape& shape, int anchor) const {
  std::array<int, 10> inRow{}, inColumn{};
  std::array<bool, beyond + 1> own{}, blocked = taken;
  const std::vector<int> cells = Placing::Cells(board, shape, anchor);
  for (int cell : cells) own.at(static_cast<size_t>(cell)) = blocked.at(static_cast<size_t>(cell)) = true;
  float fault = 0;
  for (int cell : cells) {
    inRow.at(static_cast<size_t>(board.Row(cell)))++, inColumn.at(static_cast<size_t>(board.Column(cell)))++;
    for (size_t next : around.at(static_cast<size_t>(cell))) {
      if (blocked.at(next)) {
        fault -= own.at(next) ? 0 : 1;
        continue;
      }
      fault += 1;
      int walls = 0;
      for (size_t further : around.at(next)) walls += blocked.at(further);
      fault += walls == 4 ? 6.0f : walls == 3 ? 1.5f : 0;
    }
  }
  auto gain = [&](const Line& line, int added) {
    if (!added) return;
    fault -= added == line.missing ? 6 + 2 * line.worth : line.worth * 0.3f * static_cast<float>(added);
  };
  for (size_t i = 0; i < rows.size(); i++) gain(rows.at(i), inRow.at(i)), gain(columns.at(i), inColumn.at(i));
  return fault;
}
}  // namespace Cubrix
