#pragma once

#include "engine/drawing/Bitmap.h"
#include "engine/interface/Image.h"

// A picture that the finger scratches away. It lets the pointer through to what lies beneath.
class ScratchSurface : public RawImage {
 public:
  void Cover(Bitmap picture);
  void EraseAt(Vec2 world, float radius);  // in design units

  static void Describe(Members<ScratchSurface>& m);

 private:
  void Update() override;

  float brush = 40;
  Bitmap left;  // of the picture
};
