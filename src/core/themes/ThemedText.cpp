#include "core/themes/ThemedText.h"

#include "engine/objects/SceneObject.h"

void ThemeTextSettings::Describe(Members<ThemeTextSettings>& m) {
  m.field("font", &ThemeTextSettings::font)
      .field("color", &ThemeTextSettings::color)
      .field("outline", &ThemeTextSettings::outline)
      .field("outlineColor", &ThemeTextSettings::outlineColor)
      .field("shadow", &ThemeTextSettings::shadow)
      .field("shadowColor", &ThemeTextSettings::shadowColor);
}

void ThemedText::ApplyThemeTextSettings(const ThemeTextSettings& settings) {
  Text* text = object->Get<Text>();
  if (!text) return;
  text->font = settings.font;
  text->color = settings.color;
  text->outline = settings.outline;
  text->outlineColor = settings.outlineColor;
  text->shadow = settings.shadow;
  text->shadowColor = settings.shadowColor;
}

void ThemedText::Describe(Members<ThemedText>& m) { m.field("textTypeTag", &ThemedText::textTypeTag); }
REGISTER(ThemedText, Component);
