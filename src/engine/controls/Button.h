#pragma once

#include "engine/controls/Selectable.h"

// Something to tap.
class Button : public Selectable, public ClickHandler {
 public:
  CallbackList<> clicked;

  void Click();  // as by a tap: a disabled button does nothing
  void OnPointerClick(const PointerEvent&) override { Click(); }

  static void Describe(Members<Button>& m);
};
