/*
 * Keeps coins that are owed but not yet granted in the store, as one JSON object with an amount
 * for each source. Owe adds to an amount; Pay and PayAll remove the entry and credit it through
 * CurrencyController. A component pays all that is left when it starts.
 */
#include "economy/OwedCoins.h"

#include "core/records/JsonDictionary.h"
#include "economy/CurrencyController.h"
#include "engine/objects/Component.h"
#include "engine/storage/Store.h"
#include "net/ServerHandler.h"

namespace {
constexpr const char* owedKey = "owed_coins";  // amounts by source

Json Owed() {
  Json owed;
  Json::Parse(Store::GetText(owedKey), owed);
  return owed.IsObject() ? owed : Json::Object();
}

// Both are in one frame's transaction, so no kill comes between them.
Decimal PayFor(const std::string& source, const Json& properties = {}) {
  Json owed = Owed();
  Decimal amount = JsonDictionary(owed).GetDecimal(source);
  owed.Remove(source);
  // The entry goes before the credit, so a listener that pays the same source during CreditBalance
  // finds nothing left.
  Store::SetText(owedKey, owed.Write());
  if (amount <= 0) return amount;
  CurrencyController::CreditBalance(amount, source, properties);
  if (ServerHandler* server = ServerHandler::Instance()) server->TellNews();
  return amount;
}
}  // namespace

void OwedCoins::Owe(const Decimal& amount) const {
  Json owed = Owed();
  // Debts add up: owing 20 and then 30 for one source leaves 50.
  owed.Set(source, (JsonDictionary(owed).GetDecimal(source) + amount).ToText());
  Store::SetText(owedKey, owed.Write());
}

Decimal OwedCoins::Amount() const { return JsonDictionary(Owed()).GetDecimal(source); }

Decimal OwedCoins::Pay(const Json& properties) const { return PayFor(source, properties); }

void OwedCoins::PayAll() {
  for (auto& [source, amount] : Owed().Members()) PayFor(source);
}

// Pays what an earlier run has left behind.
class OwedCoinsPayer : public Component {
  void Start() override { OwedCoins::PayAll(); }
};
REGISTER(OwedCoinsPayer, Component);
