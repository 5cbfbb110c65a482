#pragma once

#include "core/singletons/MonoSingleton.h"
#include "core/themes/UIThemes.h"

// Holds the look that the player has chosen, and remembers it.
class ThemesHandler : public MonoSingleton<ThemesHandler> {
 public:
  const UITheme& CurrentTheme() const { return theme; }
  // Logs an error and changes nothing when the title does not have that theme.
  void SwapTheme(Themes type);

  // For titles without themes too.
  static std::string CurrentThemeName();                          // empty without a theme
  static std::string AddThemeName(const std::string& sceneName);  // "Game_Neon", the way scenes are called
  static std::string AddThemeFolder(const std::string& folder);   // "Windows/Neon", the way templates lie

 private:
  void InitMonoSingleton() override;
  void Choose(const UITheme& chosen);

  UITheme theme;
};
