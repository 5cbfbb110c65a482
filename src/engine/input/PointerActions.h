#pragma once

#include "engine/input/Pointer.h"
#include "engine/objects/Component.h"

// Pointer events that a template binds to operations of any object. Each kind is a component of its own, because what
// one object takes no longer reaches those above it.
//
//   "PressActions": {"pressed": {"on": "Review", "call": "Peek"}, "released": {"on": "Review", "call": "Return"}}
class PressActions : public Component, public PressHandler {
 public:
  CallbackList<> pressed, released;
  void OnPointerDown(const PointerEvent&) override { pressed.Run(); }
  void OnPointerUp(const PointerEvent&) override { released.Run(); }
  static void Describe(Members<PressActions>& m);
};

class ClickActions : public Component, public ClickHandler {
 public:
  CallbackList<> clicked;
  void OnPointerClick(const PointerEvent&) override { clicked.Run(); }
  static void Describe(Members<ClickActions>& m);
};
