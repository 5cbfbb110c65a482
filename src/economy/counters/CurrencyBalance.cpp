/*
 * Shows the coin balance, counting towards it when the currency controller reports a change and
 * setting it at once when enabled, after a server sync or when the store closes. The two
 * notifications are matched by name, so the texts in Start and Describe must stay the same.
 */
#include "economy/counters/CurrencyBalance.h"

#include "core/NotificationCenter.h"
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "engine/values/Format.h"

void CurrencyBalance::Start() {
  NotificationCenter::AddObserver(this, "OnServerSync");
  NotificationCenter::AddObserver(this, "OnWGStoreClosed");
  CurrencyController::onBalanceChanged.Add(this, &CurrencyBalance::CountToBalance);
}

void CurrencyBalance::ShowBalance() {
  Decimal balance = CurrencyController::GetBalance();
  // Without a counting text the object's own Text is written; with neither, nothing happens.
  if (text)
    text->Set(balance);
  else if (Text* own = object->Get<Text>())
    own->text = FormatNumber(balance, App::GetGameEcon().numberFormatInt);
}

void CurrencyBalance::CountToBalance() {
  if (text)
    text->CountUp(CurrencyController::GetBalance(), countUpTime);
  else
    ShowBalance();
}

void CurrencyBalance::Describe(Members<CurrencyBalance>& m) {
  m.field("text", &CurrencyBalance::text)
      .field("countUpTime", &CurrencyBalance::countUpTime)
      .handler("OnServerSync", &CurrencyBalance::ShowBalance)
      .handler("OnWGStoreClosed", &CurrencyBalance::ShowBalance);
}

REGISTER(CurrencyBalance, Component);
