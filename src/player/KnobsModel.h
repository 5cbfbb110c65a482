#pragma once

#include "core/records/JsonDictionary.h"

// The tuning values, by section. A section that the server has sent, or that somebody stored under its name, counts as
// a whole in place of the one the title comes with. Reading parses, so whoever needs many values keeps the section.
class KnobsModel {
 public:
  explicit KnobsModel(Json defaults) : defaults(std::move(defaults)) {}

  // Empty where the section exists nowhere.
  JsonDictionary GetGameplayKnobs() const { return JsonDictionary(GetSection("gameplay")); }
  JsonDictionary GetWordGameplayKnobs() const { return JsonDictionary(GetSection("word_gameplay")); }
  JsonDictionary GetGridnelleGameplayKnobs() const { return JsonDictionary(GetSection("gridnelle_gameplay")); }
  JsonDictionary GetCritterlyGameplayKnobs() const { return JsonDictionary(GetSection("critterly_gameplay")); }
  JsonDictionary GetMinigameKnobs() const { return JsonDictionary(GetSection("minigame_data")); }
  JsonDictionary GetUpdatePromptConfiguration() const { return JsonDictionary(GetSection("update_prompt")); }

  // Null where the section is no object.
  Json GetAdDisplay() const { return GetObject("ad_display"); }
  Json GetGenericNotifications() const { return GetObject("generic_notifications"); }
  Json GetSalesLogic() const { return GetObject("sales_logic"); }
  Json GetInstallRecapture() const { return GetObject("installrecapture"); }

  // What the title comes with, whatever the server says.
  const Json& GetOwn(std::string_view section) const { return defaults[section]; }

  bool IsFeatureEnabled(std::string_view section) const;  // as the title comes
  static Json GetDynamicKnob(std::string_view section);   // null where nothing is stored

  // Before the names of the sections that a server has sent: they lie in the store beside all that the player has.
  static inline const std::string served = "knobs/";

 private:
  Json GetSection(std::string_view name) const;
  Json GetObject(std::string_view name) const;

  Json defaults;
};
