#pragma once

#include <array>
#include <map>
#include <vector>

#include "engine/values/Decimal.h"
#include "engine/values/Json.h"
#include "social/leagues/Guild.h"

// The clubs' prices, and what a season brings.
class LeaguesEconomy {
 public:
  static inline Decimal multiplierCostScale = 100;
  static inline std::vector<Decimal> multiplierOptions = {Decimal(0.1), Decimal(0.2), Decimal(0.5), 1};

  // A list with a step of 0 or less is refused.
  static void UpdateMultiplierOptions(const Json& steps) {
    std::vector<Decimal> options;
    for (const Json& step : steps.Items())
      if (Decimal option; Decimal::Parse(step.ToText(), option) && option > 0)
        options.push_back(option);
      else
        return;
    if (!options.empty()) multiplierOptions = std::move(options);
  }

  // What makes no sense is skipped: the rest still counts.
  static void UpdateSeasonRewardsEconomy(const Json& rewards) {
    if (rewards.IsObject()) seasonRewards.clear();
    for (auto& [tier, reward] : rewards.Members())
      for (size_t at = 0; at < places.size(); at++)
        Decimal::Parse(reward[places[at]].ToText(), seasonRewards[tier][at]);
  }

  // For a club that ends in that place; 0 where the server has told of none.
  static Decimal GetSeasonReward(int tier, int rank) {
    auto reward = seasonRewards.find(GuildTier::EnglishName(tier));
    if (reward == seasonRewards.end()) return 0;
    return reward->second[rank <= 2 ? 0 : rank <= 5 ? 1 : rank <= 11 ? 2 : 3];
  }

 private:
  static constexpr std::array places = {"1_2", "3_5", "6_11", "12"};
  static inline std::map<std::string, std::array<Decimal, 4>, std::less<>> seasonRewards;
};
