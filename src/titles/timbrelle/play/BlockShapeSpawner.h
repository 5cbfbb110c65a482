#pragma once

#include "core/singletons/MonoSingleton.h"
#include "titles/timbrelle/play/BlockSpawnerNode.h"

namespace Cubrix {
// The three pieces on offer below the board.
class BlockShapeSpawner : public MonoSingleton<BlockShapeSpawner> {
 public:
  BlockSpawnerNode* Node(int slot) const { return nodes.at(static_cast<size_t>(slot)).get(); }
  int PieceCount() const;
  BlockSpawnerNode* AnyUnplaceablePiece() const;
  bool IsAllPiecesUnplaceable() const;

  CallbackList<bool> onShapesChecked;  // whether any piece fits, a moment after each move

  static void Describe(Members<BlockShapeSpawner>& m);

 private:
  void Start() override;
  void OnLevel();
  void OnTurn(const Turn& turn);
  void OnShapesChanged();
  void CheckIfAvailableShapesArePlaceable();

  std::vector<Ref<BlockSpawnerNode>> nodes;
  Tween check;
};
}  // namespace Cubrix
