/*
 * Builds pages to switch the theme and the language. A theme change passes the checks in Swap,
 * whose answer is the reason for refusing, or nothing when it went through. A language change sets
 * the language and then the currency name.
 */
#include "core/DebugPage.h"
#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/themes/ThemesHandler.h"
#include "core/titles/MetaGameBehavior.h"
#include "ui/Localization.h"

namespace {
std::string Swap(Themes theme) {
  // Tested first, since the swap at the end uses the handler without another check.
  if (!App::ThemesHandler()) return "Themes not enabled for game.";
  if (!App::Configuration().themes.Find(theme)) return "This title has no such theme.";
  // Only whatever leads there can load a minigame.
  if (App::Title().GetActiveSceneType() == SceneType::Minigame) return "Leave the minigame first.";
  App::ThemesHandler()->SwapTheme(theme);
  return "";
}

const DebugPage theme("Theme", [](DebugEntries& entries) {
  entries.Named("Theme", "Themes Testing");
  entries.Group("Theme").Show("current:", [] {
    return App::ThemesHandler() ? ThemesHandler::CurrentThemeName() : "Themes not enabled for game.";
  });
  entries.Press("Skeumorphic", [] { return Swap(Themes::Skeuomorphic); });
  entries.Press("Kettle", [] { return Swap(Themes::Kettle); });
});

void Speak(const std::string& language) {
  Localization* texts = Localization::Instance();
  if (!texts) return;
  texts->SetCurrentLanguage(language);
  // Follows the language, so that the name is set with the new one in force.
  texts->SetLocalizedCurrency(App::Configuration().storeConfig.currencyTheme.mainCurrencyPrettyName);
}

const DebugPage languages("Languages", [](DebugEntries& entries) {
  entries.BackTo("General");
  entries.Group("Languages").Show("Language:", Localization::CurrentLanguage);
  // Codes are passed on exactly as written, case and region included; es and es-es are separate
  // choices.
  for (const char* code : {"en", "hi", "es-es", "fr", "id", "tr", "tl", "pt-br", "de", "es",   "ko",
                           "pl", "pt", "zh-TW", "nl", "ru", "ms", "it", "ja",    "th", "zh-CN"})
    entries.Press(code, [code] { Speak(code); });
});
}  // namespace
