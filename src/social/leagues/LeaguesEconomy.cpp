#include "social/leagues/LeaguesEconomy.h"

#include <algorithm>

#include "engine/values/Strings.h"

std::vector<GuildLevel> LeaguesEconomy::guildLevels = {
    {10, 0},     {15, 1000},  {20, 1250},  {25, 1500},  {30, 2000},  {35, 2500},  {40, 3000},
    {45, 4000},  {50, 5000},  {55, 7500},  {60, 10000}, {65, 12500}, {70, 15000}, {75, 17500},
    {80, 20000}, {85, 22500}, {90, 25000}, {95, 27500}, {97, 30000}, {100, 35000}};

namespace {
void ReadAmounts(const Json& list, std::vector<Decimal>& amounts) {
  std::vector<Decimal> read;
  for (const Json& each : list.Items())
    if (Decimal amount; Decimal::Parse(each.ToText(), amount) && amount >= 0) read.push_back(amount);
  if (!read.empty()) amounts = std::move(read);
}
}  // namespace

void LeaguesEconomy::Update(const Json& economy) {
  if (Decimal cost; Decimal::Parse(economy["cost_of_club"].ToText(), cost) && cost >= 0) costToCreate = cost;
  ReadAmounts(economy["requirement_opts"]["definition"], requirementOptions);
  ReadAmounts(economy["contribution_opts"]["definition"], supportOptions);
  if (int minutes = 0; Strings::Parse(economy["contribution_opts"]["cooldown_min"].ToText(), minutes) && minutes >= 0)
    allowedDonationInterval = TimeSpan::FromMinutes(minutes);

  const Json& rewards = economy["season_rewards"];
  if (rewards.IsObject()) seasonRewards.clear();
  for (auto& [tier, reward] : rewards.Members())
    for (size_t at = 0; at < places.size(); at++) Decimal::Parse(reward[places[at]].ToText(), seasonRewards[tier][at]);

  std::vector<GuildLevel> levels;
  for (const Json& each : economy["club_members_coins"]["definition"].Items())
    if (GuildLevel level; Strings::Parse(each["max_members"].ToText(), level.maximumMembers) &&
                          Strings::Parse(each["coin_support"].ToText(), level.requiredCoinSupport))
      levels.push_back(level);
  std::ranges::stable_sort(levels, {}, &GuildLevel::maximumMembers);
  if (!levels.empty()) guildLevels = std::move(levels);
}

void LeaguesEconomy::UpdateMultiplierOptions(const Json& steps) {
  std::vector<Decimal> options;
  for (const Json& step : steps.Items())
    if (Decimal option; !Decimal::Parse(step.ToText(), option))
      continue;
    else if (option > 0)
      options.push_back(option);
    else
      return;
  if (!options.empty()) multiplierOptions = std::move(options);
}

GuildLevel LeaguesEconomy::GetCurrentLevel(int level) {
  return guildLevels[static_cast<size_t>(std::clamp<int>(level, 1, static_cast<int>(guildLevels.size()))) - 1];
}

int LeaguesEconomy::GetIndexOfRequirementOption(const Decimal& requirement) {
  auto found = std::find(requirementOptions.rbegin(), requirementOptions.rend(), requirement);
  return found == requirementOptions.rend() ? 0 : static_cast<int>(requirementOptions.rend() - found) - 1;
}

// It counts for all members, so the higher it is the more the next step costs.
int LeaguesEconomy::MultiplierCost(const Decimal& step, const Decimal& current) {
  return static_cast<int>((step * current * current * multiplierCostScale).Ceiling());
}

Decimal LeaguesEconomy::GetSeasonReward(int tier, int rank) {
  auto reward = seasonRewards.find(GuildTier::EnglishName(tier));
  if (reward == seasonRewards.end()) return 0;
  return reward->second[rank <= 2 ? 0 : rank <= 5 ? 1 : rank <= 11 ? 2 : 3];
}
