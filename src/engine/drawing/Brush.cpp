/*
 * Fades the pixels of a round spot towards clear by scaling all four channels alike, which is
 * right because they are premultiplied.
 */
#include "engine/drawing/Brush.h"

#include <algorithm>
#include <cmath>

void Erase(Bitmap& bitmap, Vec2 center, float radius) {
  constexpr float softness = 2;  // pixels
  auto clamp = [](float value, int size) { return std::clamp(static_cast<int>(value), 0, size); };
  // The right and lower bounds are exclusive, hence the + 1. A spot wholly outside leaves an empty
  // range.
  int left = clamp(center.x - radius, bitmap.width), right = clamp(center.x + radius + 1, bitmap.width);
  int top = clamp(center.y - radius, bitmap.height), bottom = clamp(center.y + radius + 1, bitmap.height);
  for (int y = top; y < bottom; y++)
    for (int x = left; x < right; x++) {
      float distance = std::hypot(static_cast<float>(x) + 0.5f - center.x, static_cast<float>(y) + 0.5f - center.y);
      // What remains of the pixel, in 256ths. The soft edge lies inside the radius: with radius 10
      // nothing is left up to a distance of 8, half at 9 and everything from 10 on.
      auto share = static_cast<uint32_t>(std::clamp((distance - radius) / softness + 1, 0.f, 1.f) * 256);
      uint32_t& pixel = bitmap.Row(y)[x];
      // Two channels at a time: their products do not reach into each other.
      pixel = ((pixel & 0xff00ff) * share >> 8 & 0xff00ff) | ((pixel >> 8 & 0xff00ff) * share & 0xff00ff00);
    }
  bitmap.opaque = false;
}
