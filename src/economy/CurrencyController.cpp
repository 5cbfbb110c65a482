/*
 * Passes changes of the coins to the player object, which holds the balance, and only then runs
 * the callbacks, so listeners read the new value. A credit runs both lists, a debit only
 * onBalanceChanged.
 */
#include "economy/CurrencyController.h"

#include "core/app/App.h"
#include "player/Player.h"
#include "player/PlayerHooks.h"

CallbackList<> CurrencyController::onBalanceChanged;
CallbackList<Decimal> CurrencyController::onBalanceIncreased;

static const BalancesTaken taken(&CurrencyController::HandleBalanceChanged);

Decimal CurrencyController::GetBalance() { return App::Player().Credits(); }

void CurrencyController::CreditBalance(const Decimal& value, const std::string& source, const Json& externalParams) {
  App::Player().AddCredits(value, source, {}, externalParams);
  onBalanceChanged.Run();
  onBalanceIncreased.Run(value);
}

bool CurrencyController::DebitBalance(const Decimal& value, const std::string& source, const Json& externalParams) {
  // With 100 coins, 100 can be spent but 101 cannot. A negative price would add coins below.
  if (value < 0 || GetBalance() < value) return false;
  App::Player().AddCredits(-value, source, {}, externalParams);
  onBalanceChanged.Run();
  return true;
}
