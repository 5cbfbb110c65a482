#pragma once

#include "engine/drawing/Glyphs.h"
#include "engine/drawing/Painter.h"

// One thing that the painter was asked to draw.
struct DrawCommand {
  enum class Kind { Picture, Triangles, Line, Text, Blur, Piece };

  Kind kind;
  uint64_t hash = 0;    // 0 for what must be drawn again in any case
  SDL_Rect bounds{};    // all that it may touch
  bool covers = false;  // hides everything below its bounds
  Matrix matrix{};
  Rect rect{};
  Picture picture{};
  Color color{}, end{};
  PictureStyle style{};
  float size = 0;                  // a line's width, a blur's radius; a piece's that of the blur in it
  std::vector<Vertex> vertices{};  // a line's points too
  std::vector<int> indices{};
  std::shared_ptr<const TextGlyphs> text{};
  // What a piece consists of, in pixels of its own; `matrix` leads from them to the screen's.
  std::shared_ptr<std::vector<DrawCommand>> parts{};
  uint64_t look = 0;  // the fingerprint of those parts
};

inline SDL_Rect Intersection(const SDL_Rect& a, const SDL_Rect& b) {
  SDL_Rect result{};
  SDL_IntersectRect(&a, &b, &result);
  return result;
}

// Turned by no angle, and not mirrored: such pictures can be copied.
inline bool IsUpright(const Matrix& m) {
  return std::abs(m.b) + std::abs(m.c) < 1e-4f * std::abs(m.a) && m.a > 0 && m.d < 0;
}

// Where an upright rectangle lies on whole pixels. Plain ones meet their neighbours without a gap; pictures keep their
// size while they move.
SDL_Rect Place(const Matrix& matrix, Rect rect, bool keepSize);
