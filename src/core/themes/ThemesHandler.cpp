#include "core/themes/ThemesHandler.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/titles/GameBehavior.h"
#include "engine/interface/Theme.h"
#include "engine/storage/Store.h"
#include "engine/values/EnumNames.h"

namespace {
constexpr const char* themeKey = "chosen_theme";

// Siblings share the main title's list, but have scenes only in the themes that they allow.
const UITheme* Offered(Themes type) {
  const AppConfigs& config = App::Configuration();
  return std::ranges::count(config.gameConfig.allowedThemes, type) ? config.themes.Find(type) : nullptr;
}
}  // namespace

// A later version may lack the theme that was chosen once.
void ThemesHandler::InitMonoSingleton() {
  const auto& themes = App::Configuration().themes.themes;
  auto stored = EnumNames::Find<Themes>(Store::GetText(themeKey));
  const UITheme* chosen = stored ? Offered(*stored) : nullptr;
  if (!chosen && !themes.empty()) chosen = &themes.front();
  Choose(chosen ? *chosen : UITheme());
}

void ThemesHandler::SwapTheme(Themes type) {
  std::string name(EnumNames::Of(type));
  const UITheme* chosen = Offered(type);
  if (!chosen) {
    Log::Error("ThemesHandler.SwapTheme(). Could not find theme: " + name);
    return;
  }
  Choose(*chosen);
  Store::SetText(themeKey, name);
  App::Title().ReloadScene(true);
  NotificationCenter::PostNotification(this, "Notification_OnThemeChanged");
}

void ThemesHandler::Choose(const UITheme& chosen) {
  theme = chosen;
  if (App::Configuration().gameConfig.themesEnabled) Theme::Set(theme.Name());
}

std::string ThemesHandler::CurrentThemeName() {
  ThemesHandler* handler = App::ThemesHandler();
  return handler ? std::string(handler->theme.Name()) : "";
}

std::string ThemesHandler::AddThemeName(const std::string& sceneName) {
  std::string name = CurrentThemeName();
  return name.empty() ? sceneName : sceneName + "_" + name;
}

std::string ThemesHandler::AddThemeFolder(const std::string& folder) {
  std::string name = CurrentThemeName();
  return name.empty() ? folder : folder + "/" + name;
}

REGISTER(ThemesHandler, Component);
