#pragma once

#include "engine/interface/Graphic.h"

// A line through points of the world, wherever its object is.
class Lines : public Graphic {
 public:
  Shown<std::vector<Vec3>> points;
  Shown<float> width = 0.1f;  // in world units
  Shown<Color> start, end;    // multiplied by `color`

  void Draw(Painter& painter, const Matrix& toScreen, Color tint) override;
  Matrix ToWorld() const override { return {}; }
  bool Contains(Vec2) const override { return false; }

  static void Describe(Members<Lines>& m);
};
