/*
 * Checks the sums behind clubs and how the economy sent by the server is read. The values are
 * static and shared by the whole program, so an update in one test can reach another.
 */
#include "social/leagues/LeaguesEconomy.h"

#include <gtest/gtest.h>

TEST(LeaguesEconomy, PricesFollowTheClub) {
  LeaguesEconomy::multiplierCostScale = 1000;
  // For the first pair, 1000 × 0.1 × 1.5 × 1.5 = 225; the cost then grows in step with the
  // increase, up to 2250 for 1.
  const std::pair<double, int> steps[] = {{0.1, 225}, {0.2, 450}, {0.5, 1125}, {1, 2250}};
  for (auto [step, cost] : steps) EXPECT_EQ(LeaguesEconomy::MultiplierCost(Decimal(step), Decimal(1.5)), cost);

  Guild club;
  club.leaguePoints = 1234;
  club.leaguePointsMultiplier = Decimal(1.5);
  // 1234 × 1.5 = 1851.
  EXPECT_EQ(club.LeaguePointsFinal(), 1851);
  club.guildLevel = 2;
  club.leagueContributedCoins = "1050";
  EXPECT_EQ(club.CoinsForNextLevel() - club.ProgressThisLevel(), 1200);
  club.guildLevel = 20;
  // Level 20 has no next level, which shows as a price of zero.
  EXPECT_EQ(club.CoinsForNextLevel(), 0);
}

TEST(LeaguesEconomy, WhatMakesNoSenseIsSkipped) {
  Json economy;
  ASSERT_TRUE(Json::Parse(R"({"cost_of_club": "much", "requirement_opts": {"definition": [0, "x", "40"]},
    "season_rewards": {"Gold II": {"1_2": "500", "3_5": "?"}, "Gold I": 7}, "contribution_opts": 5})",
                          economy));
  const auto before = LeaguesEconomy::requirementOptions;
  LeaguesEconomy::Update(economy);
  EXPECT_EQ(LeaguesEconomy::costToCreate, 120);
  // The "x" is dropped and "40" is read as a number, so the options are 0 and 40, and 40 moves up
  // to index 1.
  EXPECT_EQ(LeaguesEconomy::GetIndexOfRequirementOption(40), 1);
  EXPECT_EQ(LeaguesEconomy::GetSeasonReward(5, 2), 500);
  EXPECT_EQ(LeaguesEconomy::GetSeasonReward(5, 3), 0);
  EXPECT_EQ(LeaguesEconomy::GetSeasonReward(4, 1), 0);
  LeaguesEconomy::requirementOptions = before;
}
