#include "engine/input/PointerActions.h"

void PressActions::Describe(Members<PressActions>& m) {
  m.field("pressed", &PressActions::pressed).field("released", &PressActions::released);
}
REGISTER(PressActions, Component);

void ClickActions::Describe(Members<ClickActions>& m) { m.field("clicked", &ClickActions::clicked); }
REGISTER(ClickActions, Component);

void HoverActions::Describe(Members<HoverActions>& m) {
  m.field("entered", &HoverActions::entered).field("left", &HoverActions::left);
}
REGISTER(HoverActions, Component);

void DragActions::Describe(Members<DragActions>& m) {
  m.field("begun", &DragActions::begun).field("dragged", &DragActions::dragged).field("ended", &DragActions::ended);
}
REGISTER(DragActions, Component);
