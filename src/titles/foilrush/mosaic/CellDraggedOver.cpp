/*
 * Shows a value in cents and reports through taken, a single time, that the pointer has reached
 * it.
 */
#include "titles/foilrush/mosaic/CellDraggedOver.h"

#include "engine/values/Format.h"

void CellDraggedOver::Init(int centValue) { label->text = FormatNumber(Decimal(centValue) / 100, "C2"); }

void CellDraggedOver::OnDraggedOver() {
  // The flag is set before the callback, so later touches change nothing.
  if (std::exchange(draggedOver, true)) return;
  label->color = Color{0.21f, 0.74f, 0.58f, 1};
  taken(*this);
}

void CellDraggedOver::Describe(Members<CellDraggedOver>& m) { m.field("label", &CellDraggedOver::label); }
REGISTER(CellDraggedOver, Component);
