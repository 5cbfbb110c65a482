#include "engine/interface/Text.h"

#include "engine/objects/SceneObject.h"
#include "engine/values/Strings.h"

const TextLayout& Text::Layout() const {
  TextStyle style{.font = font,
                  .size = size,
                  .color = color->WithAlpha(1),
                  .horizontal = align,
                  .vertical = vertical,
                  .wrap = wrap,
                  .rich = rich,
                  .lineSpacing = lineSpacing,
                  .letterSpacing = letterSpacing,
                  .outline = outline,
                  .outlineColor = outlineColor,
                  .shadow = shadow,
                  .shadowColor = shadowColor,
                  .smallest = smallest,
                  .largest = largest};
  layout.Set(capitals ? Strings::Upper(*text) : *text, style, transform().Size());
  return layout;
}

Vec2 Text::PreferredSize() const { return {PreferredWidth(), Layout().PreferredHeight()}; }

// The colour's alpha goes for outline and shadow too, and a text that only fades keeps its signs as they are.
void Text::Draw(Painter& painter, const Matrix& toScreen, Color tint) {
  tint.a *= color->a;
  painter.DrawText(toScreen, transform().Rectangle().Min(), Layout(), tint);
}

void Text::Describe(Members<Text>& m) {
  m.field("text", &Text::text)
      .field("font", &Text::font)
      .field("size", &Text::size)
      .field("align", &Text::align)
      .field("vertical", &Text::vertical)
      .field("wrap", &Text::wrap)
      .field("rich", &Text::rich)
      .field("capitals", &Text::capitals)
      .field("lineSpacing", &Text::lineSpacing)
      .field("letterSpacing", &Text::letterSpacing)
      .field("outline", &Text::outline)
      .field("outlineColor", &Text::outlineColor)
      .field("shadow", &Text::shadow)
      .field("shadowColor", &Text::shadowColor)
      .field("smallest", &Text::smallest)
      .field("largest", &Text::largest);
}
REGISTER(Text, Graphic);
