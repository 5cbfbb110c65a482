#pragma once

#include <string_view>
#include <vector>

#include "engine/values/Geometry.h"

// One character of a text, with what the tags around it say.
struct Letter {
  char32_t character = 0;
  Color color;
  float size = 0;  // 0 for the text's own
  bool bold = false, italic = false;

  bool SameLook(const Letter& other) const {
    return color == other.color && size == other.size && bold == other.bold && italic == other.italic;
  }
};

// Reads <b>, <i>, <size=N> and <color=…> (#RRGGBB, #RRGGBBAA or a name), nested and in either letter case. A closing
// tag without an opening one is dropped, a tag that is never closed holds to the end, and anything else in angle
// brackets is text.
std::vector<Letter> ReadLetters(std::string_view text, Color color, bool rich);
