/*
 * Runs clicked for a tap unless the button is disabled, resting or refused by its guard, and
 * remembers which button is being heard.
 */
#include "engine/controls/Button.h"

#include "engine/time/Time.h"

namespace {
Ref<Button> heard;
}

void Button::Click() {
  if (IsActiveAndEnabled() && IsInteractable() && Time::running >= restsUntil && (!guard || guard()))
    Hear([this] { clicked.Run(); });
}

void Button::Hear(const std::function<void()>& click) {
  // A click may set off another button's click; the outer one is put back afterwards.
  Ref<Button> outer = std::exchange(heard, Ref<Button>(this));
  Guard(click);
  heard = outer;
}

void Button::RestHeard(float seconds) {
  if (heard) heard->restsUntil = Time::running + seconds;
}

void Button::Describe(Members<Button>& m) { m.field("clicked", &Button::clicked).handler("Click", &Button::Click); }
REGISTER(Button, Selectable);
