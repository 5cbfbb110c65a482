#include "titles/foilrush/mosaic/ScratchSurface.h"

#include "engine/drawing/Brush.h"
#include "engine/input/Pointer.h"
#include "engine/objects/SceneObject.h"

void ScratchSurface::Cover(Bitmap picture) {
  left = std::move(picture);
  Show(Picture(left));
}

void ScratchSurface::EraseAt(Vec2 world, float radius) {
  Rect place = transform().Rectangle();
  Vec2 at = transform().ToLocal(world) - place.Min();
  float scale = static_cast<float>(left.width) / place.width;
  Erase(left, {at.x * scale, (place.height - at.y) * scale}, radius * scale);
  Show(Picture(left));
}

void ScratchSurface::Update() {
  if (Pointer::IsHeld() && left.width > 0) EraseAt(Pointer::WorldPosition(), brush);
}

void ScratchSurface::Describe(Members<ScratchSurface>& m) { m.field("brush", &ScratchSurface::brush); }
REGISTER(ScratchSurface, RawImage);
