#pragma once

#include <array>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/values/Geometry.h"

struct TextGlyphs;

enum class Align { Start, Center, End };
inline auto Names(Align) {
  return std::to_array<std::pair<std::string_view, Align>>({{"left", Align::Start},
                                                            {"center", Align::Center},
                                                            {"right", Align::End},
                                                            {"top", Align::Start},
                                                            {"middle", Align::Center},
                                                            {"bottom", Align::End}});
}

struct TextStyle {
  std::string font = "Fredoka-SemiBold";  // a file of resources/fonts
  float size = 40;
  Color color;
  Align horizontal = Align::Center, vertical = Align::Center;
  bool wrap = true;
  bool rich = true;  // <b> <i> <size=N> <color=…>; off for names that others have chosen
  float lineSpacing = 1, letterSpacing = 0;
  float outline = 0;
  Color outlineColor{0, 0, 0, 1};
  Vec2 shadow;  // where the shadow falls, y up; none at 0, 0
  Color shadowColor{0, 0, 0, 0.5f};
  float smallest = 0, largest = 0;  // with a largest size, `size` is ignored and the text fills its box

  bool operator==(const TextStyle&) const = default;
};

// A text with its signs in place. Keep it beside what it belongs to: setting the same text again costs nothing.
class TextLayout {
 public:
  TextLayout();
  ~TextLayout();
  TextLayout(TextLayout&&) noexcept;
  TextLayout& operator=(TextLayout&&) noexcept;

  // The box is in design units; its lower left corner is the origin of all positions below.
  void Set(std::string_view text, const TextStyle& style, Vec2 box);

  // The width that needs no wrapping, and the height at the box's width.
  float PreferredWidth() const;
  float PreferredHeight() const;
  float Size() const;  // the automatic size, where asked for
  int LineCount() const;
  // Characters as shown, without tags. Caret places run from 0 to the number of characters.
  int CharacterCount() const;
  Rect Caret(int character) const;
  int CaretAt(Vec2 point) const;

  // For the painter.
  std::shared_ptr<const TextGlyphs> Glyphs() const;

 private:
  struct Impl;
  std::unique_ptr<Impl> impl;
};
