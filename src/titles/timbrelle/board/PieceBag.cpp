/*
 * Draws the three pieces on offer, either at random or so that they fit together. Draw works on a
 * copy of the board, which DrawShape fills up piece by piece while easy lasts. Shapes and colours
 * come from two pools that live on between draws, so what came up earlier limits what can come
 * next.
 */
#include "titles/timbrelle/board/PieceBag.h"

#include <algorithm>

#include "titles/timbrelle/board/Placing.h"

namespace Cubrix {
namespace {
constexpr int mostTries = 100;  // for a piece that fits

// The edge counts as blocked, because Towards gives -1 there; a free corner cell needs just two
// filled neighbours.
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
  // Refilling also resets the counts. A different list passed in takes effect once the old one has
  // run out, and it must not be empty, or at() throws.
  if (left.empty()) left = all, picks.clear();
  size_t place = static_cast<size_t>(random.Range(0, static_cast<int>(left.size())));
  int picked = left.at(place);
  // Counted by value, not by place: an id listed twice loses one copy at its third pick and the
  // other at its fourth.
  if (++picks[picked] >= mostPicks) left.erase(left.begin() + static_cast<std::ptrdiff_t>(place));
  return picked;
}

std::vector<int> PieceBag::PlaceFor(int shapeId, const PlayerGridLayout& board) {
  const Shape& shape = *Shape::Find(shapeId);
  for (int cell = 0; cell < board.CellCount(); cell++)
    if (Placing::Fits(board, shape, cell)) return Placing::Cells(board, shape, cell);
  return {};
}

std::optional<ShapeInfoData> PieceBag::DrawHelper(const PieceRules& rules) {
  // With chances of 300 and 200, luck below 300 gives the bomb, 300 to 499 the fill, and the rest
  // no helper. Should the two add up to more than 10,000, the range widens to their sum.
  int luck = random.Range(0, std::max(10'000, rules.bombChance + rules.fillChance));
  if (luck < rules.bombChance) return ShapeInfoData{Shape::bomb, BlockColorType::None};
  if (luck < rules.bombChance + rules.fillChance) return ShapeInfoData{Shape::fill, BlockColorType::ColorRainbow};
  return {};
}

int PieceBag::DrawShape(const PieceRules& rules, bool& easy, PlayerGridLayout& board) {
  constexpr int single = 0;
  // Shape 0 is one block, so if it fits nowhere no cell is free and searching would be pointless.
  if (!Placing::FitsSomewhere(board, *Shape::Find(single))) return single;
  for (int tries = 1; easy && tries < mostTries; tries++) {
    int shape = shapes.Pick(random, rules.allowed);
    std::vector<int> place = PlaceFor(shape, board);
    // Any colour but None makes a cell filled; this one merely reserves the place on the copy.
    // Full rows are not cleared there.
    for (int cell : place) board.Block(cell).fillColorType = BlockColorType::ColorRainbow;
    if (!place.empty()) return shape;
  }
  // Reached at once when not easy, or after 99 misses. The caller's flag is cleared too, so later
  // pieces skip the search.
  easy = false;
  return shapes.Pick(random, rules.allowed);
}

std::vector<ShapeInfoData> PieceBag::Draw(const Level& level, const PieceRules& rules) {
  PlayerGridLayout board = level.gridLayout;
  std::vector<int> stains;
  for (BlockColorType color : regularColors)
    if (!std::ranges::count(level.colorsRemoved, color)) stains.push_back(static_cast<int>(color));

  bool easy = rules.easy;
  const bool loneHole = !easy && HasLoneHole(board);
  std::vector<ShapeInfoData> drawn;
  while (drawn.size() < Level::offered) {
    if (auto helper = loneHole ? DrawHelper(rules) : std::nullopt) {
      drawn.push_back(*helper);
      continue;
    }
    int shape = DrawShape(rules, easy, board);
    drawn.push_back({shape, static_cast<BlockColorType>(colors.Pick(random, stains))});
  }
  return drawn;
}
}  // namespace Cubrix
