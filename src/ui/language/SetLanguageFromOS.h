#pragma once

#include <string>

#include "engine/objects/Component.h"

// Uses the device's language until the player has chosen one.
class SetLanguageFromOS : public Component {
 public:
  bool disableLanguageSelection = true;  // a language chosen on the device while the game is away is not followed

  void SetupLanguage();
  void SetLanguage(const std::string& language);
  const std::string& Language() const { return language; }

  static constexpr const char* overrideKey = "settings_override_language";  // 1 once the player has chosen
  static void Describe(Members<SetLanguageFromOS>& m);

 private:
  void Created() override;
  void OnApplicationPause(bool paused);

  bool active = true;
  std::string language = "en";
  std::string previousLanguage;
};
