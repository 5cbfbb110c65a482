#pragma once

#include <SDL.h>

#include <vector>

#include "engine/drawing/Bitmap.h"

// Which of the source's pixels make up one pixel of the result, along one axis. The weights add up to 256.
struct PixelShare {
  int first = 0;
  std::vector<uint32_t> weights;

  // The average over [from, to) of a source with `length` pixels, and over one pixel's width at least.
  PixelShare(float from, float to, int length);
};

Bitmap Resample(const Bitmap& source, const SDL_Rect& region, const std::vector<PixelShare>& across,
                const std::vector<PixelShare>& down);
Bitmap Resized(const Bitmap& source, int width, int height);
