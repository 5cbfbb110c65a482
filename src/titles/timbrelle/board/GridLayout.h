#pragma once

#include <string_view>
#include <vector>

#include "engine/objects/ClassInfo.h"

namespace Cubrix {
// What a cell is and carries, several at once; 0 is no cell.
enum NodeType : int {
  Void = 0,
  BlankSpace = 1,
  Dot = 2,
  Stone = 4,
  ColorFill = 8,
  ColorDot = 16,
  Dart = 32,
  Loop = 64,
  CoinReward = 128,
  LifeReward = 256,
};
inline constexpr int blockTypes = ColorFill | Stone | CoinReward | LifeReward;

enum class Direction { None, Up, Right, Down, Left };

// The stains of wood. A rainbow block counts as every one of them.
enum class BlockColorType { None, ColorRainbow, Color1, Color2, Color3, Color4, Color5, Color6 };
inline constexpr BlockColorType regularColors[] = {BlockColorType::Color1, BlockColorType::Color2,
                                                   BlockColorType::Color3, BlockColorType::Color4,
                                                   BlockColorType::Color5, BlockColorType::Color6};

struct GridCellData {
  int cellId = 0;
  int loopNextCell = -1;  // the next cell on its loop

  static void Describe(Members<GridCellData>& m) {
    m.field("cellId", &GridCellData::cellId).field("loopNextCell", &GridCellData::loopNextCell);
  }
};

// The cells of a board, row by row from the top.
class GridLayout {
 public:
  static constexpr int challengeColumns = 9, zenColumns = 10;

  int columnCount = challengeColumns;
  std::vector<int> gridData;                // a NodeType set for each cell
  std::vector<GridCellData> extraGridData;  // at most one for each cell

  static GridLayout Zen() { return {zenColumns, std::vector<int>(zenColumns * zenColumns, BlankSpace), {}}; }

  int CellCount() const { return static_cast<int>(gridData.size()); }
  int RowCount() const { return columnCount > 0 ? (CellCount() + columnCount - 1) / columnCount : 0; }
  int Row(int cell) const { return cell / columnCount; }
  int Column(int cell) const { return cell % columnCount; }
  int CellAt(int row, int column) const;  // -1 beyond the edge
  int Towards(int cell, Direction direction) const;
  Direction Between(int cell, int next) const;  // None for cells that don't touch

  bool Has(int cell, NodeType type) const;  // Void asks for a cell that is none; nothing is set beyond the end
  bool IsOn(int cell) const { return cell >= 0 && cell < CellCount() && !Has(cell, Void); }
  void Set(int cell, int types) { gridData.at(static_cast<size_t>(cell)) |= types; }
  void Remove(int cell, int types) { gridData.at(static_cast<size_t>(cell)) &= ~types; }
  int Count(NodeType type) const;
  const GridCellData* Extra(int cell) const;  // null when there is none
  GridCellData& MakeExtra(int cell);

  // Lays dots, stones or loops onto the cells there are. Dots never lie on a loop.
  void Merge(const GridLayout& overlay, NodeType type);
};

// What lies in a cell.
struct BlockData {
  BlockColorType fillColorType = BlockColorType::None;
  int breaksRequired = 0;  // hits that a stone still needs

  static void Describe(Members<BlockData>& m) {
    m.field("fillColorType", &BlockData::fillColorType).field("breaksRequired", &BlockData::breaksRequired);
  }
};

// The board of a level in play, with what lies in its cells.
class PlayerGridLayout : public GridLayout {
 public:
  std::vector<BlockData> gridBlockData;

  PlayerGridLayout() = default;
  explicit PlayerGridLayout(const GridLayout& layout)
      : GridLayout{layout.columnCount, layout.gridData, {}}, gridBlockData(layout.gridData.size()) {}

  const BlockData& Block(int cell) const { return gridBlockData.at(static_cast<size_t>(cell)); }
  BlockData& Block(int cell) { return gridBlockData.at(static_cast<size_t>(cell)); }
  bool IsFilled(int cell) const { return Has(cell, Stone) || Block(cell).fillColorType != BlockColorType::None; }
  bool IsFree(int cell) const { return IsOn(cell) && !IsFilled(cell); }

  static void Describe(Members<PlayerGridLayout>& m) {
    m.field("gridBlockData", &PlayerGridLayout::gridBlockData)
        .field("columnCount", &PlayerGridLayout::columnCount)
        .field("gridData", &PlayerGridLayout::gridData)
        .field("extraGridData", &PlayerGridLayout::extraGridData);
  }
};
}  // namespace Cubrix
