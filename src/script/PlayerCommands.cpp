/*
 * Changes what the player has: "set" writes a stored value or a phone setting, and "coins" credits
 * or debits the balance through CurrencyController.
 */
#include "core/Command.h"
#include "core/app/App.h"
#include "device/Phone.h"
#include "economy/CurrencyController.h"
#include "engine/storage/Store.h"
#include "player/Player.h"

using namespace Script;

namespace {
// A value as the store would write it itself is kept in its kind, so 12 and 0.5 are numbers; 12.50 is a text.
const EarlyCommand set("set", [](const Words& words) {
  const std::string &key = Word(words, 1, "the key of a stored value"), &value = Word(words, 2, "a value");
  // The six characters of "phone/" are cut off, and the rest is remembered by the phone instead of
  // the game's Store.
  if (key.starts_with("phone/")) return Phone::Remember(key.substr(6), value), Work();
  if (Objects::First<App>() && App::Player().Keeps(key))
    throw Failure(key + " is the player's already: it has to be set before a start");
  Json number;
  Json::Parse(value, number);
  // The kind is found by a round trip: a number counts only if writing it again gives the very
  // same text. "007" would come back as "7", so it is stored as text.
  if (Json(number.AsInt()).ToText() == value)
    Store::SetInt(key, number.AsInt());
  else if (Json(number.AsFloat()).ToText() == value)
    Store::SetFloat(key, number.AsFloat());
  else
    Store::SetText(key, value);
  return Work();
});

// "coins +100" or "coins -30".
const Command coins("coins", [](const Words& words) {
  Decimal amount;
  if (!Decimal::Parse(Word(words, 1, "an amount such as +100"), amount)) throw Failure("coins wants an amount");
  if (amount >= 0)
    CurrencyController::CreditBalance(amount, "Not Tracked");
  else if (!CurrencyController::DebitBalance(-amount, "Not Tracked"))
    throw Failure("the player has only " + CurrencyController::GetBalance().ToText() + " coins");
  return Work();
});
}  // namespace
