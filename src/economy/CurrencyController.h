#pragma once

#include <string>

#include "engine/objects/Callback.h"
#include "engine/values/Decimal.h"
#include "engine/values/Json.h"

// The way in which features grant and spend coins. `source` names the reason for analytics. Whoever shows the balance
// listens here and always reads the new one.
class CurrencyController {
 public:
  static Decimal GetBalance();
  static void CreditBalance(const Decimal& value, const std::string& source, const Json& externalParams = {});
  // False, with nothing changed, when the player has too little, as for a price below 0.
  static bool DebitBalance(const Decimal& value, const std::string& source, const Json& externalParams = {});

  static CallbackList<> onBalanceChanged;
  static CallbackList<Decimal> onBalanceIncreased;  // by how much
  // For those who changed the player's coins themselves.
  static void HandleBalanceChanged() { onBalanceChanged.Run(); }
};
