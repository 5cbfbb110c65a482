#pragma once

#include "engine/interface/Graphic.h"

// Blurs all that lies behind it, over the whole screen. Its colour's alpha mixes with the sharp picture.
class BlurBehind : public Graphic {
 public:
  Shown<float> radius = 24.f;

  void Draw(Painter& painter, const Matrix& toScreen, Color tint) override;

  static void Describe(Members<BlurBehind>& m);
};
