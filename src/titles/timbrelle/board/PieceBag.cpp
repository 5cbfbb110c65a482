#include "titles/timbrelle/board/PieceBag.h"

#include <algorithm>

#include "titles/timbrelle/board/Placing.h"

namespace Cubrix {
namespace {
constexpr int mostTries = 100;  // for a piece that fits

bool HasLoneHole(const PlayerGridLayout& board) {
  for (int cell = 0; cell < board.CellCount(); cell++) {
    auto blocked = [&](Direction direction) {
      int next = board.Towards(cell, direction);
      return next < 0 || !board.IsFree(next);
    };
    if (board.IsFree(cell) && blocked(Direction::Up) && blocked(Direction::Down) && blocked(Direction::Left) &&
        blocked(Direction::Right))
      return true;
  }
  return false;
}
}  // namespace

int PieceBag::Pool::Pick(Random& random, const std::vector<int>& all) {
  if (left.empty()) left = all, picks.clear();
  size_t place = static_cast<size_t>(random.Range(0, static_cast<int>(left.size())));
  int picked = left.at(place);
  if (++picks[picked] >= mostPicks) left.erase(left.begin() + static_cast<std::ptrdiff_t>(place));
  return picked;
}

std::vector<int> PieceBag::PlaceFor(int shapeId, const PlayerGridLayout& board) {
  const Shape& shape = *Shape::Find(shapeId);
  for (int cell = 0; cell < board.CellCount(); cell++)
    if (Placing::Fits(board, shape, cell)) return Placing::Cells(board, shape, cell);
  return {};
}

std::vector<ShapeInfoData> PieceBag::Draw(const Level& level, const PieceRules& rules) {
  PlayerGridLayout board = level.gridLayout;  // fills up with the pieces that fit together
  std::vector<int> stains;
  for (BlockColorType color : regularColors)
    if (!std::ranges::count(level.colorsRemoved, color)) stains.push_back(static_cast<int>(color));

  bool easy = rules.easy, loneHole = !easy && HasLoneHole(board);
  std::vector<ShapeInfoData> drawn;
  while (drawn.size() < Level::offered) {
    if (loneHole) {
      int luck = random.Range(0, std::max(10'000, rules.bombChance + rules.fillChance));
      if (luck < rules.bombChance) {
        drawn.push_back({Shape::bomb, BlockColorType::None});
        continue;
      }
      if (luck < rules.bombChance + rules.fillChance) {
        drawn.push_back({Shape::fill, BlockColorType::ColorRainbow});
        continue;
      }
    }

    int shape = 0;  // a single block, also where no cell is free
    bool room = Placing::FitsSomewhere(board, *Shape::Find(shape));
    for (int tries = 1; room; tries++) {
      shape = shapes.Pick(random, rules.allowed);
      if (!easy) break;
      // The other pieces must fit beside it.
      std::vector<int> place = tries < mostTries ? PlaceFor(shape, board) : std::vector<int>();
      for (int cell : place) board.Block(cell).fillColorType = BlockColorType::ColorRainbow;
      if (!place.empty()) break;
      if (tries == mostTries) {
        easy = false;
        break;
      }
    }
    drawn.push_back({shape, static_cast<BlockColorType>(colors.Pick(random, stains))});
  }
  return drawn;
}
}  // namespace Cubrix
