#pragma once

#include "engine/interface/Text.h"

// A text style of the theme, such as that of a selected tab.
struct ThemeTextSettings {
  std::string font = TextStyle{}.font;
  Color color;
  float outline = 0;  // its width; none at 0
  Color outlineColor{0, 0, 0, 1};
  Vec2 shadow;  // where it falls; none at 0, 0
  Color shadowColor{0, 0, 0, 0.5f};

  static void Describe(Members<ThemeTextSettings>& m);
};

// A text whose style can change. Its size stays.
class ThemedText : public Component {
 public:
  std::string textTypeTag;

  void ApplyThemeTextSettings(const ThemeTextSettings& settings);
  static void Describe(Members<ThemedText>& m);
};
