/*
 * Keeps the nodes in step with the pieces that the game offers, and tells listeners whether any
 * still fits. A new level is handled as a refilled turn, so both take the same path. After a turn
 * the check waits 0.2 seconds; after a change of shapes it runs at once.
 */
#include "titles/timbrelle/play/BlockShapeSpawner.h"

#include "engine/motion/Sequence.h"
#include "titles/timbrelle/play/GamePlay.h"

namespace Cubrix {
void BlockShapeSpawner::Start() {
  GamePlay& play = *GamePlay::Instance();
  play.onLevelDataInitialized.Add(this, &BlockShapeSpawner::OnLevel);
  play.onTurn.Add(this, &BlockShapeSpawner::OnTurn);
  play.onShapesChanged.Add(this, &BlockShapeSpawner::OnShapesChanged);
}

void BlockShapeSpawner::OnLevel() { OnTurn({.refilled = true}); }

void BlockShapeSpawner::OnTurn(const Turn& turn) {
  for (auto& node : nodes) node->Refresh(turn.refilled);
  // Drops a check still waiting from the turn before, so quick moves end in one report.
  check.Kill();
  check = Sequence(this).Interval(0.2f).Call(this, &BlockShapeSpawner::CheckIfAvailableShapesArePlaceable);
}

// Also runs when a piece is rotated. Its shape id stays the same then, so it is not shown anew and
// keeps its heading.
void BlockShapeSpawner::OnShapesChanged() {
  for (auto& node : nodes)
    if (node->GetShape()->ShapeId() != GamePlay::Instance()->Game().Offered(node->spawnerId).shapeId)
      node->Refresh(true);
  CheckIfAvailableShapesArePlaceable();
}

void BlockShapeSpawner::CheckIfAvailableShapesArePlaceable() {
  for (auto& node : nodes) node->CheckPlaceable();
  onShapesChecked.Run(GamePlay::Instance()->Game().AnythingFits());
}

int BlockShapeSpawner::PieceCount() const {
  return static_cast<int>(std::ranges::count_if(nodes, [](auto& node) { return node->ContainsShape(); }));
}

// A heading below 0 means that the piece fits in none, not just in the present one.
BlockSpawnerNode* BlockShapeSpawner::AnyUnplaceablePiece() const {
  for (auto& node : nodes)
    if (node->ContainsShape() && GamePlay::Instance()->Game().FittingHeading(node->spawnerId) < 0) return node.get();
  return nullptr;
}

bool BlockShapeSpawner::IsAllPiecesUnplaceable() const { return !GamePlay::Instance()->Game().AnythingFits(); }

void BlockShapeSpawner::Describe(Members<BlockShapeSpawner>& m) { m.field("nodes", &BlockShapeSpawner::nodes); }
REGISTER(BlockShapeSpawner, Component);
}  // namespace Cubrix
