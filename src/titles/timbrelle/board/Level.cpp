/*
 * Turns a level into JSON text and back, with Describe naming the fields for both ways. Parse
 * first reads whatever the text holds and then checks the result as a whole, so that code working
 * on a parsed level can rely on its sizes and colours.
 */
#include "titles/timbrelle/board/Level.h"

#include "titles/timbrelle/board/Shape.h"

namespace Cubrix {
void Level::Describe(Members<Level>& m) {
  // These names are the keys in the saved text: renaming one leaves earlier saves without a match
  // for that field.
  m.field("gameMode", &Level::gameMode)
      .field("levelId", &Level::levelId)
      .field("goals", &Level::goals)
      .field("gridLayout", &Level::gridLayout)
      .field("colorsRemoved", &Level::colorsRemoved)
      .field("usableShapeIds", &Level::usableShapeIds)
      .field("additionalMechanics", &Level::additionalMechanics);
}

std::string Level::ToText() const { return Field<Level>::Write(*this).Write(); }

namespace {
// Numbers beyond the last colour would lead out of the tables.
template <class T>
bool HasKnownColors(const std::vector<T>& things, BlockColorType T::*color) {
  // The enum runs from None, 0, to Color6, 7, so a stored 7 passes and 8 or -1 is refused.
  auto known = [](BlockColorType each) { return each >= BlockColorType::None && each <= BlockColorType::Color6; };
  return std::ranges::all_of(things, known, color);
}
}  // namespace

std::optional<Level> Level::Parse(std::string_view text) {
  Json json;
  std::string error;
  // The comma runs the log call first and then returns the empty optional.
  if (!Json::Parse(text, json, &error)) return Log::Error("Error parsing level: " + error), std::nullopt;
  Level level;
  Field<Level>::Read(json, level, {});

  const PlayerGridLayout& board = level.gridLayout;
  int columns = level.gameMode == GameMode::Zen ? GridLayout::zenColumns : GridLayout::challengeColumns;
  // Challenge needs 9 columns and 81 cells, Zen 10 and 100. Block data must be just as long,
  // because Block(cell) indexes it with the same number and throws beyond its end.
  bool whole = board.columnCount == columns && board.CellCount() == columns * columns &&
               board.gridBlockData.size() == board.gridData.size() &&
               (level.usableShapeIds.empty() || level.usableShapeIds.size() == offered) &&
               (level.gameMode == GameMode::Zen || !level.goals.empty()) &&  // or it would be won at once
               HasKnownColors(board.gridBlockData, &BlockData::fillColorType) &&
               HasKnownColors(level.goals, &Goal::goalColorValue) &&
               HasKnownColors(level.usableShapeIds, &ShapeInfoData::shapeColor);
  if (!whole) return Log::Error("Error parsing level: its board is damaged"), std::nullopt;
  // A piece that is no longer made: three new ones come.
  for (const ShapeInfoData& piece : level.usableShapeIds)
    if (piece.shapeId != ShapeInfoData::none && !Shape::Find(piece.shapeId)) return level.usableShapeIds.clear(), level;
  return level;
}
}  // namespace Cubrix
