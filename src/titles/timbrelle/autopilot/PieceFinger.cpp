#include "titles/timbrelle/autopilot/PieceFinger.h"

#include "engine/input/Eyes.h"
#include "engine/input/Hands.h"
#include "titles/timbrelle/helpers/KBXTrashShapeButton.h"

namespace Cubrix {
namespace {
bool DragTo(const PieceHolder& holder, Vec2 world, int taps = 0, int frames = 6) {
  auto from = Eyes::TapPoint(holder.object);
  Camera* camera = Canvas::CameraOf(holder.object);
  if (!from || !camera) return false;
  for (int i = 0; i < taps; i++) Hands::Tap(*from);
  Hands::Drag({*from, camera->WorldToScreen(Vec3(world)).xy()}, frames);
  return true;
}
}  // namespace

bool PieceFinger::Place(const PieceHolder& holder, const Shape& shape, int cell, int taps, int frames) {
  return DragTo(holder, ShapeInfo::PointerFor(shape, cell), taps, frames);
}

bool PieceFinger::Tap(const PieceHolder& holder) {
  auto point = Eyes::TapPoint(holder.object);
  if (point) Hands::Tap(*point);
  return point.has_value();
}

bool PieceFinger::ThrowAway(const PieceHolder& holder) {
  return DragTo(holder, KBXTrashShapeButton::Instance()->transform().Position().xy());
}
}  // namespace Cubrix
