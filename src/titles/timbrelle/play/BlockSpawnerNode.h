#pragma once

#include "titles/timbrelle/play/PieceHolder.h"

namespace Cubrix {
// One of the three places for pieces on offer. A tap turns the piece.
class BlockSpawnerNode : public PieceHolder {
 public:
  int spawnerId = 0;
  bool draggable = true;  // a lesson may hold the piece back

  void Refresh(bool made);  // shows what is on offer here; a piece just made pops up
  void CheckPlaceable();    // a pale piece fits nowhere; an arrow says that it fits once it is turned
  bool ContainsShape() const;
  bool Contains(Vec2 world) const;

  void OnPointerClick(const PointerEvent&) override;

  static void Describe(Members<BlockSpawnerNode>& m);

 private:
  bool MayLift() override { return draggable && PieceHolder::MayLift(); }
  std::vector<int> CellsAt(int cell) const override;
  bool AimElsewhere() override;
  bool PutDown(int cell) override;

  Ref<CanvasGroup> rotateIcon;
  bool hintShown = false, overBin = false;
};
}  // namespace Cubrix
