#pragma once

#include "engine/drawing/Raster.h"

// A blurred copy of the screen. Blurring leaves nothing fine, so that an eighth of the size holds it all.
class Blurred {
 public:
  Blurred() = default;
  Blurred(const Bitmap& sharp, float radius);
  void Draw(Bitmap& target, const SDL_Rect& clip, float alpha) const;

 private:
  Bitmap small;
};
