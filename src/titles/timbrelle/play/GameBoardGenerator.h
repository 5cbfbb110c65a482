#pragma once

#include "core/singletons/MonoSingleton.h"
#include "titles/timbrelle/board/BlockGame.h"
#include "titles/timbrelle/play/GridCell.h"

namespace Cubrix {
// The board as it is seen. It centres what cells there are, and plays what each move has done.
class GameBoardGenerator : public MonoSingleton<GameBoardGenerator> {
 public:
  float Pitch() const { return pitch; }  // from cell to cell, in design units
  float WorldPitch() const { return pitch * blocksContainer->transform.WorldScale().x; }
  float BlockWidth() const { return pitch - gridSpacing; }
  int CellAt(Vec2 world) const;  // the nearest one; -1 outside of the board
  Vec2 PositionOf(int cell) const { return cells.at(static_cast<size_t>(cell))->transform().Position().xy(); }

  void HighlightCells(const std::vector<int>& cells, BlockColorType color = {});  // and no others
  void PlayLevelIntroAnimation(int pulseOrigin);
  void PlayLevelClearAnimation();

  static void Describe(Members<GameBoardGenerator>& m);

 private:
  void Start() override;
  void SizeChanged() override { RecalculateGridLayout(); }
  void GenerateBoard();
  void RecalculateGridLayout();
  void OnTurn(const Turn& turn);
  std::vector<std::vector<int>> GetGridRingedPattern(int center) const;

  Ref<GridCell> cell;  // which all others are copies of
  Ref<SceneObject> blocksContainer;
  Ref<Particles> feast;  // for three lines at once
  float gridSpacing = 5;

  std::vector<Ref<GridCell>> cells;
  std::vector<int> lit;
  int rows = 0, columns = 0;
  float pitch = 1;
  Vec2 first;  // the middle of the upper left cell
};
}  // namespace Cubrix
