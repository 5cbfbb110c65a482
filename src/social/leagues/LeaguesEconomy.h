#pragma once

#include <array>
#include <map>
#include <vector>

#include "engine/values/Decimal.h"
#include "engine/values/Json.h"
#include "engine/values/TimeSpan.h"
#include "social/leagues/Guild.h"

// The clubs' prices, and what a season brings. The server may tell others; what makes no sense is skipped, and the rest
// still counts.
class LeaguesEconomy {
 public:
  static inline Decimal costToCreate = 120;
  static inline std::vector<Decimal> supportOptions = {50, 150, 250};  // coins that a member can give
  static inline TimeSpan allowedDonationInterval = TimeSpan::FromDays(1);
  static inline std::vector<Decimal> requirementOptions = {0, 500, 1000, 2500, 5000, 10000, 25000};  // pears
  static inline Decimal multiplierCostScale = 100;
  static inline std::vector<Decimal> multiplierOptions = {Decimal(0.1), Decimal(0.2), Decimal(0.5), 1};

  static void Update(const Json& economy);                 // from the leagues' first answer
  static void UpdateMultiplierOptions(const Json& steps);  // a list with a step of 0 or less is refused

  static GuildLevel GetCurrentLevel(int level);  // from 1; beyond the ends the nearest
  static bool IsLastLevel(int level) { return level >= static_cast<int>(guildLevels.size()); }
  static int GetIndexOfRequirementOption(const Decimal& requirement);
  static int MultiplierCost(const Decimal& step, const Decimal& current);

  // For a club that ends in that place; 0 where the server has told of none.
  static Decimal GetSeasonReward(int tier, int rank);

 private:
  static constexpr std::array places = {"1_2", "3_5", "6_11", "12"};
  static inline std::map<std::string, std::array<Decimal, 4>, std::less<>> seasonRewards;
  static std::vector<GuildLevel> guildLevels;
};
