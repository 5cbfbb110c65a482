#include "engine/interface/Graphic.h"

#include "engine/objects/SceneObject.h"

bool Graphic::Contains(Vec2 world) const { return transform().Rectangle().Contains(transform().ToLocal(world)); }

Matrix Graphic::ToWorld() const { return transform().LocalToWorld(); }

void Graphic::CrossFadeTint(Color to, float seconds) {
  fade.Kill();
  if (seconds <= 0) {
    tint = to;
    return;
  }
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
