#pragma once

#include "engine/input/Pointer.h"
#include "engine/objects/Component.h"

// Turns drags over its object into steps to the side, as parts of the screen's width.
class InputEventsHandler : public Component, public DragHandler {
 public:
  Callback<float> handleDragAction;

  void OnBeginDrag(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
};
