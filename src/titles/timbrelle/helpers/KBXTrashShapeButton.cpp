/*
 * Lets the bin work in both directions: it tells whether a point lies over it for a piece being
 * dragged, and when lifted itself it aims at one of the offered pieces. AimElsewhere keeps the
 * slot in aimedAt, and PutDown discards that slot.
 */
#include "titles/timbrelle/helpers/KBXTrashShapeButton.h"

#include "engine/motion/Moves.h"
#include "titles/timbrelle/play/BlockShapeSpawner.h"
#include "titles/timbrelle/play/GamePlay.h"

namespace Cubrix {
bool KBXTrashShapeButton::TakesPieceAt(Vec2 world) const {
  const Transform& box = hitboxDragIn->transform;
  return takesPieces && box.Rectangle().Contains(box.ToLocal(world));
}

void KBXTrashShapeButton::Open(bool open) { ScaleTo(trashIconShake, open ? 1.25f : 1, 0.15f).Ease(Ease::BackOut); }

std::vector<SceneObject*> KBXTrashShapeButton::LitObjects() const {
  return {BlockShapeSpawner::Instance()->object, object};
}

bool KBXTrashShapeButton::AimElsewhere() {
  // Starting again from -1 means that leaving all slots clears the aim. Should several slots
  // contain the point, the last one wins.
  int before = std::exchange(aimedAt, -1);
  BlockShapeSpawner& pieces = *BlockShapeSpawner::Instance();
  for (int slot = 0; slot < static_cast<int>(Level::offered); slot++)
    if (BlockSpawnerNode* node = pieces.Node(slot);
        node->ContainsShape() && node->Contains(piece->transform().Position().xy()))
      aimedAt = slot;
  if (before == aimedAt) return true;
  // Moving from slot 0 to slot 2 releases the piece in 0 and presses the one in 2.
  if (before >= 0) pieces.Node(before)->GetShape()->Press(false);
  if (aimedAt >= 0) pieces.Node(aimedAt)->GetShape()->Press(true);
  return true;
}

bool KBXTrashShapeButton::PutDown(int) {
  // The aim is cleared along with its use, so it can't carry over into the next drag.
  int slot = std::exchange(aimedAt, -1);
  return slot >= 0 && GamePlay::Instance()->Discard(slot);
}

void KBXTrashShapeButton::Describe(Members<KBXTrashShapeButton>& m) {
  m.field("hitboxDragIn", &KBXTrashShapeButton::hitboxDragIn)
      .field("trashIconShake", &KBXTrashShapeButton::trashIconShake);
}
REGISTER(KBXTrashShapeButton, KBXPowerupShapeButton);
}  // namespace Cubrix
