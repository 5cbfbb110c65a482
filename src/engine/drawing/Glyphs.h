#pragma once

#include "engine/drawing/Fonts.h"
#include "engine/drawing/Raster.h"
#include "engine/drawing/Settling.h"

// One sign of a text in its place.
struct TextSign {
  static constexpr float Boldness = 1 / 24.0f;  // how much wider bold signs are, as a part of their size

  const Font* font;
  uint32_t glyph;
  float size;
  Vec2 position;  // on the baseline
  Color color;
  bool bold, italic;
};

// A text as it is drawn: what TextLayout makes of it.
struct TextGlyphs {
  std::vector<TextSign> signs;
  Rect bounds;
  float outline = 0;
  Color outlineColor, shadowColor;
  Vec2 shadow;
  uint64_t hash = 0;
};

// `matrix` leads from the text's box to the target. False while the size still changes, and near one has been
// stretched.
bool PaintGlyphs(Bitmap& target, const SDL_Rect& clip, const Matrix& matrix, const TextGlyphs& text, Color tint,
                 Settling& sizes);
// Once per drawn frame: forgets signs when there are too many.
void TidyGlyphs();
