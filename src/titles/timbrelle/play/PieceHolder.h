#pragma once

#include "engine/input/Pointer.h"
#include "titles/timbrelle/play/ShapeInfo.h"

namespace Cubrix {
// Something out of which a piece is pulled: a press that moves or lasts lifts it, a tap does something else, and where
// it is released it is put down or flies back.
class PieceHolder : public Component, public PressHandler, public ClickHandler, public DragHandler {
 public:
  ShapeInfo* GetShape() const { return piece.get(); }

  void OnPointerDown(const PointerEvent&) override;
  void OnBeginDrag(const PointerEvent&) override { Lift(); }
  void OnDrag(const PointerEvent&) override { Aim(); }
  void OnPointerUp(const PointerEvent&) override;

  static void Describe(Members<PieceHolder>& m);

 protected:
  virtual bool MayLift() { return piece && piece->object->IsActive(); }
  virtual std::vector<int> CellsAt(int cell) const = 0;  // which it would take there; none where it doesn't fit
  virtual bool PutDown(int cell) = 0;
  virtual bool AimElsewhere() { return false; }  // at something beside the board, which then takes it
  virtual void Released(bool /*put*/) {}
  void Start() override;
  void Disabled() override;

  Ref<ShapeInfo> piece;

 private:
  void Lift();
  void Aim();
  void OnFocused(bool focused);

  int target = -1;
  Tween hold;
};
}  // namespace Cubrix
