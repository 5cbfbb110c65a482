#pragma once

#include <ft2build.h>
#include FT_FREETYPE_H
#include <hb.h>

#include <string>

// One font file. Measures are parts of the font size.
struct Font {
  std::string name;
  FT_Face face = nullptr;
  hb_font_t* shaping = nullptr;
  float ascent = 0, descent = 0, lineHeight = 0;
  int units = 1;  // HarfBuzz's, to the font size

  bool Has(char32_t character) const { return FT_Get_Char_Index(face, character) != 0; }
};

namespace Fonts {
// The font of this name. DejaVu Sans, with one log line, when there is none.
const Font& Find(const std::string& name);
// The font itself, or the first other one that has a sign for the character.
const Font& For(char32_t character, const Font& wanted);
}  // namespace Fonts
