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

  // The button whose click is being heard right now, if there is one, hears no other one for so long.
  static void RestHeard(float seconds);

  static void Describe(Members<Button>& m);

 protected:
  void Hear(const std::function<void()>& click);  // as a click of this button, also when its answer comes later

 private:
  double restsUntil = 0;
};
