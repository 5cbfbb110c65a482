#pragma once

#include <string>
#include <string_view>

// The texts in the player's language.
class Localization {
 public:
  static void SetGameName(std::string_view) {}
  // The text of that key; the English one where the language has none.
  static std::string Localize(std::string_view /*key*/, std::string_view english) { return std::string(english); }
  static std::string CurrentLanguage() { return "en"; }  // its code, or empty before one is chosen
};
