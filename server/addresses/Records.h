#pragma once

#include <limits>

#include "engine/values/Decimal.h"
#include "engine/values/Json.h"

// The records in which games tell how their players stand, and what becomes of those of several devices.
namespace Records {
inline constexpr const char* balances[] = {"credits", "stars", "gems", "pet_food", "pet_potion"};
// More than any game can count to would come back as something else.
inline const Decimal mostOfAll = 1'000'000'000'000;
// Games refuse a balance above this, and would never hear of a change again.
inline const Decimal mostTaken = std::numeric_limits<int>::max();
inline constexpr size_t longestName = 100;  // a longer one comes from no game of ours

Json Parsed(const Json& text);  // what a feature has packed into a text
Decimal Number(const Json& record, std::string_view key);

Json Checked(const Json& sent);  // as it is kept

// Of two devices that play on one progression. What both have earned and spent adds up, as do letters and the like, and
// what was paid for stays; all else is as on the one that has come further. `common` is what both knew last, and
// `gained` what the sender has brought to the balances since, less than nothing where the account had been paid
// already. "surplus_letters" are those that it had been given already.
Json Joined(const Json& kept, const Json& sent, const Json& common, const Json& gained);
bool Wins(const Json& kept, const Json& sent);  // the one that has seen more play or more spending
}  // namespace Records
