/*
 * Draws laid-out text from a store of signs that are rendered once for each font, size, outline,
 * style and shift within a pixel. PaintGlyphs settles on a scale and goes over the text in passes;
 * each sign is then looked up, or rendered by FreeType, and copied if upright or drawn through a
 * matrix if not. The store is shared by all texts and grows while a frame is drawn; TidyGlyphs
 * empties it between frames.
 */
#include "engine/drawing/Glyphs.h"

#include FT_STROKER_H
#include FT_OUTLINE_H
#include FT_GLYPH_H

#include "engine/drawing/Hash.h"
#include "engine/drawing/Resample.h"

namespace {
constexpr size_t Room = 8 << 20;
constexpr int Shifts = 4;  // signs stand on quarters of a pixel, or small text would look unevenly spaced

// A sign at one size, ready to be drawn. Its upper left corner lies at (left, top) from its place on the baseline.
struct Glyph {
  Raster::Mask mask;
  Bitmap colored;  // an emoji, or the mask in white for drawing it turned
  int left = 0, top = 0;
  bool emoji = false;
};

// Adding signs doesn't move those already here, so references from Find last until TidyGlyphs.
std::unordered_map<uint64_t, Glyph> glyphs;
size_t bytes = 0;

// 26.6, FreeType's way of counting pixels.
FT_Pos Fixed(float pixels) { return FT_Pos(std::lround(pixels * 64)); }

void ReadMask(const FT_Bitmap& bitmap, Raster::Mask& mask) {
  mask.width = int(bitmap.width);
  mask.height = int(bitmap.rows);
  mask.cover.resize(size_t(mask.width) * mask.height);
  // FreeType's rows may be longer than the picture is wide, so they are copied one by one by their
  // pitch.
  for (int y = 0; y < mask.height; y++)
    std::copy_n(bitmap.buffer + y * bitmap.pitch, mask.width, mask.cover.begin() + size_t(y) * mask.width);
}

// Emoji are pictures of one size that must be scaled.
Glyph LoadEmoji(FT_Face face, uint32_t glyph, float size) {
  Glyph result;
  result.emoji = true;
  if (FT_Select_Size(face, 0) != 0 || FT_Load_Glyph(face, glyph, FT_LOAD_COLOR | FT_LOAD_RENDER) != 0) return result;
  const FT_Bitmap& bitmap = face->glyph->bitmap;
  if (bitmap.pixel_mode != FT_PIXEL_MODE_BGRA || !bitmap.width) return result;
  Bitmap full(int(bitmap.width), int(bitmap.rows));
  for (int y = 0; y < full.height; y++)
    std::memcpy(full.Row(y), bitmap.buffer + y * bitmap.pitch, size_t(full.width) * 4);
  // With pictures made for 109 pixels and a size of 27.25, the scale is 0.25, and a width of 136
  // becomes 34.
  float scale = size / face->size->metrics.x_ppem;
  auto scaled = [&](int length) { return std::max(1, int(std::lround(length * scale))); };
  result.colored = Resized(full, scaled(full.width), scaled(full.height));
  result.left = int(std::lround(face->glyph->bitmap_left * scale));
  // FreeType counts `bitmap_top` upwards from the baseline, while `top` counts downwards.
  result.top = -int(std::lround(face->glyph->bitmap_top * scale));
  return result;
}

Glyph Load(const TextSign& sign, float size, float outline, int shift) {
  FT_Face face = sign.font->face;
  if (FT_HAS_COLOR(face) && !FT_IS_SCALABLE(face)) return LoadEmoji(face, sign.glyph, size);

  Glyph result;
  // At 72 dots per inch a point is a pixel, so the size can be given in pixels.
  FT_Set_Char_Size(face, Fixed(size), Fixed(size), 72, 72);
  if (FT_Load_Glyph(face, sign.glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0) return result;
  FT_Outline& shape = face->glyph->outline;
  if (face->glyph->format != FT_GLYPH_FORMAT_OUTLINE) return result;
  if (sign.bold) FT_Outline_Embolden(&shape, Fixed(size * TextSign::Boldness));
  if (sign.italic) {
    // In 16.16 numbers 0x3800 is 0.21875: a sign 32 pixels high leans 7 pixels to the right.
    FT_Matrix slant{0x10000, 0x3800, 0, 0x10000};
    FT_Outline_Transform(&shape, &slant);
  }
  FT_Outline_Translate(&shape, shift * 64 / Shifts, 0);

  FT_Glyph drawn = nullptr;
  // Takes a copy of the outline, so all changes to its shape have to come before this.
  if (FT_Get_Glyph(face->glyph, &drawn) != 0) return result;
  if (outline > 0) {
    FT_Stroker stroker = nullptr;
    FT_Stroker_New(face->glyph->library, &stroker);
    FT_Stroker_Set(stroker, Fixed(outline), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    // Keeps the outer border only, which gives the sign's whole body widened by the outline. That
    // is why it's drawn beneath the sign itself.
    FT_Glyph_StrokeBorder(&drawn, stroker, 0, 1);
    FT_Stroker_Done(stroker);
  }
  if (FT_Glyph_To_Bitmap(&drawn, FT_RENDER_MODE_NORMAL, nullptr, 1) == 0) {
    auto* image = reinterpret_cast<FT_BitmapGlyph>(drawn);
    ReadMask(image->bitmap, result.mask);
    result.left = image->left;
    result.top = -image->top;
  }
  FT_Done_Glyph(drawn);
  return result;
}

// Signs that couldn't be loaded are stored too, as empty ones, and aren't tried again.
Glyph& Find(const TextSign& sign, float size, float outline, int shift) {
  bool bold = sign.bold, italic = sign.italic;
  uint64_t key = Hash(sign.font, sign.glyph, Fixed(size), Fixed(outline), shift, bold, italic);
  auto [known, isNew] = glyphs.try_emplace(key);
  if (isNew) {
    known->second = Load(sign, size, outline, shift);
    bytes += known->second.mask.cover.size() + known->second.colored.Bytes() + sizeof(Glyph);
  }
  return known->second;
}

// One pass over the signs: their shadows, their outlines or themselves.
struct Pass {
  Vec2 offset;
  float outline;
  const Color* color;  // none: each sign's own
};

struct Drawing {
  Bitmap& target;
  const SDL_Rect& clip;
  const Matrix& matrix;
  Color tint;
  float scale;  // pixels of the ready signs to a unit of the text
  bool upright;

  void Draw(const TextSign& sign, const Pass& pass) const {
    uint32_t color = Premultiplied((pass.color ? *pass.color : sign.color) * tint);
    // Fully transparent signs are left out before anything is rendered for them.
    if (color >> 24 == 0) return;
    Vec2 place = matrix * (sign.position + pass.offset);
    if (upright)
      DrawUpright(sign, pass, color, place);
    else
      DrawTurned(sign, pass, color);
  }

  void DrawUpright(const TextSign& sign, const Pass& pass, uint32_t color, Vec2 place) const {
    // For 10.6 this gives 42 quarters, so pixel 10 and a shift of 2. Rounding down keeps the shift
    // between 0 and 3 left of the edge as well: -0.3 gives pixel -1 and a shift of 3.
    int quarters = int(std::floor(place.x * Shifts + 0.5f)), x = int(std::floor(float(quarters) / Shifts));
    const Glyph& glyph = Find(sign, sign.size * scale, pass.outline * scale, quarters - x * Shifts);
    SDL_Point at{x + glyph.left, int(std::lround(place.y)) + glyph.top};
    if (!glyph.emoji)
      Raster::BlitMask(target, clip, glyph.mask, at, color);
    else if (!pass.color)
      Raster::Blit(target, clip, glyph.colored, {0, 0, glyph.colored.width, glyph.colored.height}, at,
                   Premultiplied({1, 1, 1, tint.a}));
  }

  void DrawTurned(const TextSign& sign, const Pass& pass, uint32_t color) const {
    Glyph& glyph = Find(sign, sign.size * scale, pass.outline * scale, 0);
    if (glyph.emoji && pass.color) return;
    if (glyph.colored.pixels.empty() && glyph.mask.width) {
      glyph.colored = Bitmap(glyph.mask.width, glyph.mask.height);
      // A cover of 0x80 becomes 0x80808080, premultiplied white at that strength, which the tint
      // then colours.
      std::transform(glyph.mask.cover.begin(), glyph.mask.cover.end(), glyph.colored.pixels.begin(),
                     [](uint8_t cover) { return cover * 0x01010101u; });
      bytes += glyph.colored.Bytes();
    }
    // Text coordinates point upwards, so `top` changes its sign, and dividing by the scale leads
    // from pixels back to text units.
    Vec2 corner = sign.position + pass.offset + Vec2{float(glyph.left), float(-glyph.top)} / scale;
    Matrix toText{1 / scale, 0, 0, -1 / scale, corner.x, corner.y};
    Raster::BlitTurned(target, clip, glyph.colored, {0, 0, glyph.colored.width, glyph.colored.height}, matrix * toText,
                       glyph.emoji ? Premultiplied({1, 1, 1, tint.a}) : color);
  }
};
}  // namespace

bool PaintGlyphs(Bitmap& target, const SDL_Rect& clip, const Matrix& matrix, const TextGlyphs& text, Color tint,
                 Settling& sizes) {
  float scale = std::sqrt(std::abs(matrix.Determinant()));
  // Too small to be seen, which counts as finished.
  if (scale < 1e-3f) return true;
  bool holds = sizes.Holds(text.hash, Hash(scale));
  // Copying needs the exact size and the same scale both ways. While the size changes, signs are
  // made at a stepped scale and stretched through the matrix.
  bool upright = holds && std::abs(matrix.b) + std::abs(matrix.c) < 1e-4f * scale && matrix.a > 0 && matrix.d < 0 &&
                 std::abs(matrix.a + matrix.d) < 1e-3f * scale;
  Drawing drawing{target, clip, matrix, tint, holds ? scale : Settling::Step(scale), upright};

  std::vector<Pass> passes;
  if (text.shadow != Vec2{}) passes.push_back({text.shadow, text.outline, &text.shadowColor});
  if (text.outline > 0) passes.push_back({{}, text.outline, &text.outlineColor});
  passes.push_back({{}, 0, nullptr});
  // Each pass covers all signs before the next begins, so that no outline or shadow lies over a
  // neighbouring sign.
  for (const Pass& pass : passes)
    for (const TextSign& sign : text.signs) drawing.Draw(sign, pass);
  return holds;
}

void TidyGlyphs() {
  if (bytes < Room) return;
  glyphs.clear();
  bytes = 0;
}
