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

class HoverActions : public Component, public HoverHandler {
 public:
  CallbackList<> entered, left;
  void OnPointerEnter(const PointerEvent&) override { entered.Run(); }
  void OnPointerExit(const PointerEvent&) override { left.Run(); }
  static void Describe(Members<HoverActions>& m);
};

class DragActions : public Component, public DragHandler {
 public:
  CallbackList<> begun, dragged, ended;
  void OnBeginDrag(const PointerEvent&) override { begun.Run(); }
  void OnDrag(const PointerEvent&) override { dragged.Run(); }
  void OnEndDrag(const PointerEvent&) override { ended.Run(); }
  static void Describe(Members<DragActions>& m);
};
