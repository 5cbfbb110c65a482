/*
 * Lays out a text in its object's rectangle and draws it. Set gathers the fields into a style and
 * hands them to a TextLayout; Layout does so anew at each call with the present size, so measuring
 * and drawing both see the fields as they are. The colour goes into the style without its alpha,
 * which Draw multiplies into the tint instead.
 */
#include "engine/interface/Text.h"

#include "engine/objects/SceneObject.h"
#include "engine/values/Strings.h"

namespace {
void Set(TextLayout& layout, const Text& text, Vec2 box) {
  TextStyle style{.font = text.font,
                  .size = text.size,
                  .color = text.color->WithAlpha(1),
                  .horizontal = text.align,
                  .vertical = text.vertical,
                  .wrap = text.wrap,
                  .rich = text.rich,
                  .lineSpacing = text.lineSpacing,
                  .letterSpacing = text.letterSpacing,
                  .outline = text.outline,
                  .outlineColor = text.outlineColor,
                  .shadow = text.shadow,
                  .shadowColor = text.shadowColor,
                  .smallest = text.smallest,
                  .largest = text.largest};
  layout.Set(text.capitals ? Strings::Upper(*text.text) : *text.text, style, box);
}
}  // namespace

const TextLayout& Text::Layout() const {
  // The layout is a member that each call sets again, so a reference from an earlier call shows
  // the newer state.
  Set(layout, *this, transform().Size());
  return layout;
}

// A line that had to shrink asks for the room in which it needn't, or it would stay small for good.
Vec2 Text::PreferredSize() const {
  const TextLayout& shown = Layout();
  Vec2 preferred{shown.PreferredWidth(), shown.PreferredHeight()};
  if (wrap || largest <= 0 || shown.Size() >= largest) return preferred;
  // A layout of its own leaves the shown one alone; at a width of 1e6 only the height still limits
  // the size.
  TextLayout free;
  Set(free, *this, {1e6f, transform().Size().y});
  return {free.PreferredWidth(), preferred.y};
}

// The colour's alpha goes for outline and shadow too, and a text that only fades keeps its signs as they are.
void Text::Draw(Painter& painter, const Matrix& toScreen, Color tint) {
  // A colour alpha of 0.5 under a tint alpha of 0.5 draws at 0.25.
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
