/*
 * Erases a picture along the finger's path and shows what is left of it. Update joins the last
 * frame's position to the present one, so that a quick stroke leaves no gaps; before Cover has
 * brought a picture it does nothing.
 */
#include "titles/foilrush/mosaic/ScratchSurface.h"

#include "engine/drawing/Brush.h"
#include "engine/input/Pointer.h"
#include "engine/objects/SceneObject.h"

void ScratchSurface::Cover(Bitmap picture) {
  left = std::move(picture);
  Show(Picture(left));
}

void ScratchSurface::EraseAlong(Vec2 from, Vec2 to, float radius) {
  Rect place = transform().Rectangle();
  float scale = static_cast<float>(left.width) / place.width;
  auto pixel = [&](Vec2 world) {
    // World to local to pixels; y is turned over, as bitmap rows count from the top.
    Vec2 at = transform().ToLocal(world) - place.Min();
    return Vec2{at.x, place.height - at.y} * scale;
  };
  Vec2 begin = pixel(from), end = pixel(to);
  // Keeps the marks within half a radius of each other: 100 pixels at a radius of 40 make 6 steps.
  int steps = 1 + static_cast<int>((end - begin).Length() / (radius * scale) * 2);
  for (int i = 1; i <= steps; i++)
    Erase(left, Lerp(begin, end, static_cast<float>(i) / static_cast<float>(steps)), radius * scale);
  Show(Picture(left));
}

void ScratchSurface::Update() {
  // Forgetting the finger keeps the next press from drawing a line from the old place.
  if (!Pointer::IsHeld() || left.width == 0) return finger.reset();
  Vec2 now = Pointer::WorldPosition();
  EraseAlong(finger.value_or(now), now, brush);
  finger = now;
}

void ScratchSurface::Describe(Members<ScratchSurface>& m) { m.field("brush", &ScratchSurface::brush); }
REGISTER(ScratchSurface, RawImage);
