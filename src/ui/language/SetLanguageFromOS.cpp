/*
 * The device's locale is matched with the language files, and the result is stored and made the
 * current language. This happens on creation and, while active is set, on each return from a
 * pause. A choice made by the player, kept under overrideKey, ends it.
 */
#include "ui/language/SetLanguageFromOS.h"

#include <regex>

#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "device/DeviceProperties.h"
#include "engine/app/Application.h"
#include "engine/storage/Store.h"
#include "ui/Localization.h"

namespace {
// "es-MX" takes the file "es" or "es-MX"; the last one in the list counts.
std::string FileFor(const std::string& locale) {
  static const std::regex complex("([a-z]{2})-([A-Z]{2}[A-Z]?)");
  std::smatch parts;
  bool hasRegion = std::regex_search(locale, parts, complex);
  // Without a region the whole locale has to equal a file's name.
  std::string plain = hasRegion ? parts[1].str() : locale;
  std::string found;
  for (const std::string& name : Localization::GetLanguageNames())
    if (name == plain || (hasRegion && name == parts[0].str())) found = name;
  // A locale without a file gets English, so the result is never empty.
  return found.empty() ? "en" : found;
}
}  // namespace

void SetLanguageFromOS::Created() {
  // Only the later checks are switched off by this; the SetupLanguage call below still runs.
  if (disableLanguageSelection) active = false;
  Application::paused.Add(this, &SetLanguageFromOS::OnApplicationPause);
  SetupLanguage();
}

void SetLanguageFromOS::OnApplicationPause(bool paused) {
  if (!paused && active) SetupLanguage();
}

void SetLanguageFromOS::SetupLanguage() {
  if (Store::GetInt(overrideKey) >= 1) return;
  std::string wanted = FileFor(DeviceProperties::LocaleFromDevice());
  // previousLanguage starts empty, so the first pass sets the language even if it is "en". Later
  // passes act only on a change.
  if (wanted != previousLanguage) SetLanguage(wanted);
}

void SetLanguageFromOS::SetLanguage(const std::string& wanted) {
  language = previousLanguage = wanted;
  Store::SetText("Language", wanted);
  if (Localization* localization = Localization::Instance()) {
    localization->startingLanguage = wanted;
    localization->SetCurrentLanguage(wanted);
  }
  Localization::SetGameName(App::Configuration().appConfig.gameName);
}

void SetLanguageFromOS::Describe(Members<SetLanguageFromOS>& m) {
  m.field("disableLanguageSelection", &SetLanguageFromOS::disableLanguageSelection)
      .field("active", &SetLanguageFromOS::active)
      .handler("SetupLanguage", &SetLanguageFromOS::SetupLanguage);
}
REGISTER(SetLanguageFromOS, Component);
