#pragma once

#include <functional>

#include "engine/controls/Selectable.h"

// Something to tap.
class Button : public Selectable, public ClickHandler {
 public:
  CallbackList<> clicked;
  std::function<bool()> guard;  // asked first, where there is one: false, and the click goes unheard

  void Click();  // as by a tap: a disabled button does nothing
  void OnPointerClick(const PointerEvent&) override { Click(); }

  static void Describe(Members<Button>& m);
};
