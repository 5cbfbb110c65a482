#pragma once

#include "engine/input/Pointer.h"
#include "engine/interface/Text.h"

// What lies below a piece of the mosaic. A finger that comes across takes it.
class CellDraggedOver : public Component, public HoverHandler, public PressHandler {
 public:
  void Init(int centValue);
  void OnDraggedOver();
  Callback<CellDraggedOver&> taken;

  void OnPointerDown(const PointerEvent&) override { OnDraggedOver(); }
  void OnPointerEnter(const PointerEvent&) override {
    if (Pointer::IsHeld()) OnDraggedOver();
  }

  static void Describe(Members<CellDraggedOver>& m);

 private:
  Ref<Text> label;
  bool draggedOver = false;
};
