#include "engine/input/PointerActions.h"

void PressActions::Describe(Members<PressActions>& m) {
  m.field("pressed", &PressActions::pressed).field("released", &PressActions::released);
}
REGISTER(PressActions, Component);

void ClickActions::Describe(Members<ClickActions>& m) { m.field("clicked", &ClickActions::clicked); }
REGISTER(ClickActions, Component);
