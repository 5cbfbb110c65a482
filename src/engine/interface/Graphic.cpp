/*
 * Tests whether a point meets a graphic's rectangle, and fades its tint through a tween.
 */
#include "engine/interface/Graphic.h"

#include "engine/objects/SceneObject.h"

// What is scaled down to nothing cannot be met either.
bool Graphic::Contains(Vec2 world) const {
  const Transform& place = transform();
  return place.LocalToWorld().Determinant() != 0 && place.Rectangle().Contains(place.ToLocal(world));
}

Matrix Graphic::ToWorld() const { return transform().LocalToWorld(); }

void Graphic::CrossFadeTint(Color to, float seconds) {
  // A fade still running would go on writing its colours over the new tint.
  fade.Kill();
  if (seconds <= 0) {
    tint = to;
    return;
  }
  // It starts from the present tint, so a fade broken off halfway goes on without a jump.
  fade = Tween::To(
             this, *tint, [this](Color color) { tint = color; }, to, seconds)
             .Ease(Ease::Linear)
             .Unscaled();
}

void Graphic::Describe(Members<Graphic>& m) {
  m.field("color", &Graphic::color)
      .field("takesTaps", &Graphic::takesTaps)
      .field("layer", &Graphic::layer)
      .field("order", &Graphic::order);
}
REGISTER(Graphic, Component);
