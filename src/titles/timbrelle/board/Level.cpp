#include "titles/timbrelle/board/Level.h"

#include "titles/timbrelle/board/Shape.h"

namespace Cubrix {
void Level::Describe(Members<Level>& m) {
  m.field("gameMode", &Level::gameMode)
      .field("levelId", &Level::levelId)
      .field("goals", &Level::goals)
      .field("gridLayout", &Level::gridLayout)
      .field("colorsRemoved", &Level::colorsRemoved)
      .field("usableShapeIds", &Level::usableShapeIds)
      .field("additionalMechanics", &Level::additionalMechanics);
}

std::string Level::ToText() const { return Field<Level>::Write(*this).Write(); }

std::optional<Level> Level::Parse(std::string_view text) {
  Json json;
  std::string error;
  if (!Json::Parse(text, json, &error)) return Log::Error("Error parsing level: " + error), std::nullopt;
  Level level;
  Field<Level>::Read(json, level, {});

  const PlayerGridLayout& board = level.gridLayout;
  int columns = level.gameMode == GameMode::Zen ? GridLayout::zenColumns : GridLayout::challengeColumns;
  bool whole = board.columnCount == columns && board.CellCount() == columns * columns &&
               board.gridBlockData.size() == board.gridData.size() &&
               (level.usableShapeIds.empty() || level.usableShapeIds.size() == offered);
  if (!whole) return Log::Error("Error parsing level: its board is damaged"), std::nullopt;
  // A piece that is no longer made: three new ones come.
  for (const ShapeInfoData& piece : level.usableShapeIds)
    if (piece.shapeId != ShapeInfoData::none && !Shape::Find(piece.shapeId)) return level.usableShapeIds.clear(), level;
  return level;
}
}  // namespace Cubrix
