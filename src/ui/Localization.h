#pragma once

#include <string_view>

// The texts in the player's language.
class Localization {
 public:
  static void SetGameName(std::string_view) {}
};
