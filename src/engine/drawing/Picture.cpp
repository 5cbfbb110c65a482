/*
 * Makes pictures that show a whole bitmap, or stay empty without one, and works out their size in
 * design units.
 */
#include "engine/drawing/Picture.h"

Picture::Picture(std::shared_ptr<const Bitmap> whole, float scale) : bitmap(std::move(whole)), scale(scale) {
  if (!bitmap) return;
  width = bitmap->width;
  height = bitmap->height;
}

Picture::Picture(Bitmap whole, float scale) : Picture(std::make_shared<const Bitmap>(std::move(whole)), scale) {}

Vec2 Picture::Size() const {
  return {width / scale - margin.left - margin.right, height / scale - margin.top - margin.bottom};
}
