/*
 * Plays a small random game under seeds 1 to 101 by hand and checks that Trials finds the same
 * share of wins and the same median, judges both against given ranges and throws when a play does.
 */
#include "tools/levels/Trials.h"

#include <gtest/gtest.h>

// Processes share out the plays; together they must tell what one would.
TEST(TrialsTest, ALevelIsTriedWithTheSameSeedsOnAnyMachine) {
  auto play = [] {
    int turns = Random::Shared().Range(10, 30);
    return Trials::Outcome{turns < 22, turns};
  };
  double won = 0;
  std::vector<int> turns;
  for (uint64_t seed = 1; seed <= 101; seed++) {
    Random::SetSeed(seed);
    auto [was, needed] = play();
    won += was ? 100.0 / 101 : 0;
    turns.push_back(needed);
  }
  std::ranges::sort(turns);

  Trials trials(101, play);
  EXPECT_NEAR(trials.won, won, 1e-9);
  // With 101 sorted values the middle one has index 50, so the median needs no mean of two.
  EXPECT_EQ(trials.median, turns[50]);

  testing::internal::CaptureStdout();
  EXPECT_TRUE(trials.Print("Right", {won - 1, won + 1}, {10, 30}));
  EXPECT_FALSE(trials.Print("Too easy", {0, won - 1}));
  EXPECT_FALSE(trials.Print("Too short", {0, 100}, {30, 50}));
  std::string table = testing::internal::GetCapturedStdout();
  EXPECT_EQ(std::ranges::count(table, '\n'), 3);
  EXPECT_NE(table.find('>'), std::string::npos);
  EXPECT_NE(table.find('<'), std::string::npos);
}

TEST(TrialsTest, ALevelThatBreaksIsNoLostOne) {
  EXPECT_THROW(Trials(8, []() -> Trials::Outcome { throw std::logic_error("No piece fits"); }), std::runtime_error);
}
