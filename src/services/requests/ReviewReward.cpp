#include "services/requests/ReviewReward.h"

#include "economy/GameEcon.h"
#include "economy/OwedCoins.h"
#include "engine/values/Format.h"
#include "player/Synced.h"
#include "tracking/Events.h"

namespace {
constexpr OwedCoins ratingCoins{Events::WG_RATE_BONUS};
const Synced ratings{"rating"};  // how many have been paid for
}  // namespace

std::string ReviewReward::Amount() const {
  const GameEcon& econ = App::GetGameEcon();
  return FormatNumber(econ.ratingReward, econ.numberFormatInt);
}
void ReviewReward::Owe() {
  const Decimal reward = App::GetGameEcon().ratingReward;
  ratingCoins.Owe(reward);
  ratings.NotePaid(ratings + 1, Json::Object({{"credits", reward.ToText()}}));
}
void ReviewReward::Pay() { ratingCoins.Pay(); }
