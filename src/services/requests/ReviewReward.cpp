#include "services/requests/ReviewReward.h"

#include "economy/GameEcon.h"
#include "economy/OwedCoins.h"
#include "engine/values/Format.h"
#include "tracking/Events.h"

namespace {
constexpr OwedCoins ratingCoins{Events::WG_RATE_BONUS};
}  // namespace

std::string ReviewReward::Amount() const {
  const GameEcon& econ = App::GetGameEcon();
  return FormatNumber(econ.ratingReward, econ.numberFormatInt);
}
void ReviewReward::Owe() { ratingCoins.Owe(App::GetGameEcon().ratingReward); }
void ReviewReward::Pay() { ratingCoins.Pay(); }
