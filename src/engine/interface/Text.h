#pragma once

#include "engine/drawing/TextLayout.h"
#include "engine/interface/Graphic.h"

// A text within its object's rectangle. Its fields are those of TextStyle.
class Text : public Graphic {
 public:
  Shown<std::string> text;
  Shown<std::string> font = TextStyle{}.font;
  Shown<float> size = TextStyle{}.size;
  Shown<Align> align = Align::Center, vertical = Align::Center;
  Shown<bool> wrap = true;
  Shown<bool> rich = true;       // off for names that others have chosen
  Shown<bool> capitals = false;  // whatever the text says
  Shown<float> lineSpacing = 1.f, letterSpacing = 0.f;
  Shown<float> outline = 0.f;
  Shown<Color> outlineColor = TextStyle{}.outlineColor;
  Shown<Vec2> shadow;
  Shown<Color> shadowColor = TextStyle{}.shadowColor;
  Shown<float> smallest = 0.f, largest = 0.f;  // with a largest size the text takes what fits its rectangle

  // The signs in their places, as of now.
  const TextLayout& Layout() const;
  float PreferredWidth() const { return Layout().PreferredWidth(); }
  Vec2 PreferredSize() const override;
  void Draw(Painter& painter, const Matrix& toScreen, Color tint) override;

  static void Describe(Members<Text>& m);

 private:
  mutable TextLayout layout;
};
