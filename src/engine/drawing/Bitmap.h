#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/drawing/PixelMemory.h"
#include "engine/values/Geometry.h"

using Pixels = std::vector<uint32_t, PixelMemory<uint32_t>>;

// Pixels in memory: 0xAARRGGBB, the colours multiplied by their alpha, top row first.
struct Bitmap {
  int width = 0, height = 0;
  bool opaque = false;  // promises that every alpha is 255, so that drawing may copy
  mutable Pixels pixels;

  Bitmap() = default;
  Bitmap(int width, int height);  // its pixels hold anything at first
  Bitmap(int width, int height, uint32_t fill);

  uint32_t* Row(int y) { return pixels.data() + size_t(y) * width; }
  const uint32_t* Row(int y) const {
    if (IsPacked()) Unpack();
    return pixels.data() + size_t(y) * width;
  }
  uint32_t At(int x, int y) const { return Row(y)[x]; }
  size_t Bytes() const { return size_t(width) * height * sizeof(uint32_t); }

  // PNG or JPEG. None for anything else, for damaged data and for pictures of more than 4096 pixels a side:
  // a few downloaded bytes can otherwise ask for gigabytes.
  static std::optional<Bitmap> Decode(std::string_view bytes);
  std::string EncodePng() const;
  // What tools/pictures has made of a drawing: width, height, whether it is opaque, and the pixels packed with zstd.
  // These are unpacked when somebody wants to see them: until then they take up next to nothing.
  static std::optional<Bitmap> FromPacked(std::string bytes);
  bool IsPacked() const { return !packed.empty(); }
  void Unpack() const;

 private:
  mutable std::string packed;
};

bool IsOpaque(const Pixels& pixels);

// The pixel that `color` stands for.
uint32_t Premultiplied(Color color);
