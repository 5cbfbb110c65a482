#pragma once

#include <memory>

#include "engine/drawing/Bitmap.h"

// Distances from the four sides of a rectangle, in design units.
struct Borders {
  float left = 0, top = 0, right = 0, bottom = 0;

  bool operator==(const Borders&) const = default;
  bool Any() const { return left != 0 || top != 0 || right != 0 || bottom != 0; }
};

// A region of a bitmap, ready to be drawn. Cheap to copy; an empty one draws as a plain white rectangle.
struct Picture {
  std::shared_ptr<const Bitmap> bitmap;
  int x = 0, y = 0, width = 0, height = 0;  // in pixels, including the margin
  float scale = 1;                          // pixels per design unit
  Borders slice;                            // these edges keep their size when the middle is stretched
  Borders margin;                           // shadow and glow that lie outside the rectangle asked for

  Picture() = default;
  explicit Picture(std::shared_ptr<const Bitmap> whole, float scale = 1);
  explicit Picture(Bitmap whole, float scale = 1);

  explicit operator bool() const { return bitmap != nullptr; }
  bool operator==(const Picture&) const = default;
  // In design units, without the margin.
  Vec2 Size() const;
};
