#pragma once

#include <string>

#include "core/Hook.h"
#include "engine/values/Json.h"

// What features hear of the player's record.

// The server's record has changed this one. Features with a form of their own in it take what is theirs, in the same
// frame: as it is told or, with true, only what is more than here.
struct ServerDataTaken : Hook<ServerDataTaken, const Json&, bool> {
  using Hook::Hook;
};
struct BalancesTaken : Hook<BalancesTaken> {  // the server's record has changed some
  using Hook::Hook;
};
struct DeviceTold : Hook<DeviceTold, Json&> {  // what the server hears of the device
  using Hook::Hook;
};
struct StarsChanged : Hook<StarsChanged, int> {
  using Hook::Hook;
};
struct StarsSpent : Hook<StarsSpent> {  // on something that they alone can buy
  using Hook::Hook;
};
struct HintCounted : Hook<HintCounted> {  // of any kind
  using Hook::Hook;
};
struct ExtraWordCounted : Hook<ExtraWordCounted> {
  using Hook::Hook;
};
struct PetsGained : Hook<PetsGained, int, int> {  // food and potions
  using Hook::Hook;
};
struct NonCoinRewarded : Hook<NonCoinRewarded, const std::string&, Json&> {  // its source, and what analytics will hear
  using Hook::Hook;
};
struct ClientUpdated : Hook<ClientUpdated, const std::string&> {  // to this version, by somebody who has bought before
  using Hook::Hook;
};
