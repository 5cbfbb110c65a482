#pragma once

#include "engine/drawing/Painter.h"
#include "engine/drawing/Settling.h"

// A picture at the size in which the screen shows it, so that drawing only copies.
struct ReadyPicture {
  std::shared_ptr<const Bitmap> bitmap;
  SDL_Rect region{};  // with the margin
  SDL_Rect inner{};   // the rectangle asked for, within the bitmap
  bool final = true;  // false for a near size, until the size asked for stays the same
};

// Scales, slices and colours pictures once and keeps them for as long as there is room.
class PictureCache {
 public:
  // `size` is the local rectangle's; `width` and `height` are its size on the screen, in pixels.
  ReadyPicture Find(const Picture& picture, Vec2 size, int width, int height, Color color, const PictureStyle& style);
  // Once per drawn frame: forgets what nobody can show any more, and what has not been used for longest, when there is
  // too much.
  void NextFrame();
  size_t Bytes() const { return bytes; }

 private:
  struct Entry {
    std::weak_ptr<const Bitmap> source;
    ReadyPicture ready;
    int used = 0;
  };
  std::unordered_map<uint64_t, Entry> entries;
  Settling settling;
  size_t bytes = 0;
  int frame = 0;
};
