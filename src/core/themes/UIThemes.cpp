#include "core/themes/UIThemes.h"

#include "core/resources/PrefabLoader.h"
#include "engine/values/EnumNames.h"

std::string_view UITheme::Name() const { return themeType == Themes::None ? "" : EnumNames::Of(themeType); }

SceneObject* UITheme::Load(const std::string& feature, const std::string& name) {
  return PrefabLoader::LoadPrefab(feature, name);
}

void UITheme::Describe(Members<UITheme>& m) {
  m.field("themeType", &UITheme::themeType)
      .field("lineDragColor", &UITheme::lineDragColor)
      .field("tileHighlightColor", &UITheme::tileHighlightColor);
}

const UITheme* UIThemes::Find(Themes type) const {
  auto theme = std::find_if(themes.begin(), themes.end(), [=](const UITheme& one) { return one.themeType == type; });
  return theme == themes.end() ? nullptr : &*theme;
}

void UIThemes::Describe(Members<UIThemes>& m) { m.field("themes", &UIThemes::themes); }
