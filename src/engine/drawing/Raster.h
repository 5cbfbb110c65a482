#pragma once

#include <SDL.h>

#include <span>

#include "engine/drawing/Bitmap.h"

// The loops that put pixels into a bitmap. `clip` and `area` lie within the target; colours and tints are premultiplied
// pixels, and a tint of `Untinted` leaves a picture as it is.
namespace Raster {
constexpr uint32_t Untinted = 0xffffffff;

// How much of each pixel is covered, 0 to 255: a sign of a text, for example.
struct Mask {
  int width = 0, height = 0;
  std::vector<uint8_t> cover;
};

struct Corner {
  Vec2 position;
  Color color;   // premultiplied
  Vec2 texture;  // in pixels of the region
};

// A pixel at a part of its strength, 0 to 255.
uint32_t Scale(uint32_t pixel, uint32_t part);
// Between two pixels; `part` of 256 is the second one's.
uint32_t Mix(uint32_t a, uint32_t b, uint32_t part);
// Lets what lies under a row shine through it; `part` of 256 is the row's own.
void Mix(uint32_t* target, const uint32_t* under, int count, uint32_t part);
// Eight pixels for each pair of neighbours, on the way from one to the other.
void Spread(uint32_t* target, const uint32_t* source, int pairs);

// Each pixel times the one that lies at the same place among the factors.
void Multiply(uint32_t* target, std::span<const uint32_t> factors);

void Fill(Bitmap& target, const SDL_Rect& area, uint32_t color);
// One pixel of the region to one of the target; the region's upper left corner comes to `at`.
void Blit(Bitmap& target, const SDL_Rect& clip, const Bitmap& source, const SDL_Rect& region, SDL_Point at,
          uint32_t tint = Untinted);
void BlitMask(Bitmap& target, const SDL_Rect& clip, const Mask& mask, SDL_Point at, uint32_t color);
// Turned, scaled or skewed: `matrix` leads from the region's pixels to the target's. The outer edge comes out smooth.
void BlitTurned(Bitmap& target, const SDL_Rect& clip, const Bitmap& source, const SDL_Rect& region,
                const Matrix& matrix, uint32_t tint = Untinted);
// Beyond its region the source repeats. Without a source the colours alone count. `outer` says which sides, each from
// one corner to the next, touch no other triangle of the same shape and so come out smooth.
void DrawTriangle(Bitmap& target, const SDL_Rect& clip, const Corner (&corners)[3], const bool (&outer)[3],
                  const Bitmap* source, const SDL_Rect& region);
// `colors` run evenly from the line's start to its end.
void DrawLine(Bitmap& target, const SDL_Rect& clip, std::span<const Vec2> points, float width,
              std::span<const uint32_t> colors);
}  // namespace Raster
