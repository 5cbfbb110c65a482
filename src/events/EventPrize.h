#pragma once

#include <string>
#include <vector>

#include "engine/objects/Callback.h"
#include "engine/values/Json.h"

// What an event pays: an amount, or a game of luck.
struct EventPrize {
  enum class Kind { None, Coins, GoldenCurrency, BonusWheel, BonusSlots, Potions };

  Kind kind = Kind::None;
  int amount = 0;
  bool canGrow = false;  // until the event ends

  // The first sensible one that an object names: {"coins": 50}, {"bonus_wheel": 1}.
  static EventPrize Read(const Json& object, const EventPrize& fallback);
  // The first of coins and games in the object's own order, however its name is written.
  static EventPrize ReadFirst(const Json& object, const EventPrize& fallback);

  bool IsGame() const { return kind == Kind::BonusWheel || kind == Kind::BonusSlots; }
  std::string Picture() const;
  std::string Words() const;  // the amount or the game's name

  // `onGiven` runs once the player has it: at once for amounts, and for a game when that has paid. Until then it is
  // owed. A game comes alone.
  static void Give(const std::vector<EventPrize>& prizes, const std::string& source, const Action& onGiven);

  bool operator==(const EventPrize&) const = default;
};
