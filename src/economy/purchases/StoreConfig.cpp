#include "economy/purchases/StoreConfig.h"

void GameCurrencyTheme::Describe(Members<GameCurrencyTheme>& m) {
  m.field("mainCurrencyPrettyName", &GameCurrencyTheme::mainCurrencyPrettyName);
}

void StoreConfig::Describe(Members<StoreConfig>& m) { m.field("currencyTheme", &StoreConfig::currencyTheme); }
