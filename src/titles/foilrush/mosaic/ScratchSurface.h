#pragma once

#include <optional>

#include "engine/drawing/Bitmap.h"
#include "engine/interface/Image.h"

// A picture that the finger scratches away. It lets the pointer through to what lies beneath.
class ScratchSurface : public RawImage {
 public:
  void Cover(Bitmap picture);
  void EraseAt(Vec2 world, float radius) { EraseAlong(world, world, radius); }  // in design units

  static void Describe(Members<ScratchSurface>& m);

 private:
  void Update() override;
  void EraseAlong(Vec2 from, Vec2 to, float radius);

  float brush = 40;
  Bitmap left;                 // of the picture
  std::optional<Vec2> finger;  // where it was in the last frame
};
