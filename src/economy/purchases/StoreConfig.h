#pragma once

#include "engine/objects/ClassInfo.h"

// What the title calls its money.
struct GameCurrencyTheme {
  std::string mainCurrencyPrettyName = "Credits";  // the key of its text

  static void Describe(Members<GameCurrencyTheme>& m);
};

// What the store sells, and for what.
struct StoreConfig {
  GameCurrencyTheme currencyTheme;

  static void Describe(Members<StoreConfig>& m);
};
