#include "engine/controls/Button.h"

void Button::Click() {
  if (IsActiveAndEnabled() && IsInteractable() && (!guard || guard())) clicked.Run();
}

void Button::Describe(Members<Button>& m) { m.field("clicked", &Button::clicked).handler("Click", &Button::Click); }
REGISTER(Button, Selectable);
