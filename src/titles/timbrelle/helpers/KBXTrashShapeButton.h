#pragma once

#include "titles/timbrelle/helpers/KBXPowerupShapeButton.h"
#include "ui/widgets/Shaker.h"

namespace Cubrix {
// The bin: pieces are dragged into it, or it is dragged onto one of them.
class KBXTrashShapeButton : public KBXPowerupShapeButton {
 public:
  static KBXTrashShapeButton* Instance() { return Objects::First<KBXTrashShapeButton>(); }

  bool TakesPieceAt(Vec2 world) const;
  void Open(bool open);  // for the piece above it
  void Shake() { trashIconShake->ShakeNow(); }
  bool takesPieces = true;  // a lesson may keep one from being thrown away

  static void Describe(Members<KBXTrashShapeButton>& m);

 private:
  bool IsUnlocked() const override { return true; }
  std::vector<SceneObject*> LitObjects() const override;
  bool AimElsewhere() override;
  bool PutDown(int cell) override;

  Ref<SceneObject> hitboxDragIn;
  Ref<Shaker> trashIconShake;
  int aimedAt = -1;  // the slot below it
};
}  // namespace Cubrix
