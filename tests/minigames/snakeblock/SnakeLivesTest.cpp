/*
 * Lets a snake lean against words and crates in small time steps and checks when segments go, how
 * many letters they clear, and whether the snake passes or fails. A second test reads the interval
 * between losses from JSON and falls back to 0.33 seconds.
 */
#include "minigames/snakeblock/SnakeLives.h"

#include <gtest/gtest.h>

namespace {
constexpr float step = 0.01f;

// When segments go, in hundredths of a second, while the snake leans against a word or, without one, a crate.
std::vector<int> Losses(SnakeLives& lives, std::string* word, SnakeLives::Contact& last) {
  std::vector<int> losses;
  // Stops at 1000 steps, ten seconds, should the contact end neither way.
  for (int i = 0; i < 1000 && !last.failed && !last.passed; i++)
    if (SnakeLives::Contact contact = lives.Lean(step, 0.33f, word); contact.lost) {
      losses.push_back(i);
      last = contact;
    }
  return losses;
}

TEST(SnakeLivesTest, ASegmentGoesAtOnceAndThenOneEachInterval) {
  struct Case {
    int segments;
    std::string word, left;
    bool passed;
    size_t losses;
  };
  const Case cases[] = {
      {3, "CLOUD", "UD", false, 3},
      {4, "AÑO", "", true, 3},
      {3, "TEA", "A", false, 3},  // lost on the last letter: no way through as well
      {3, "", "", false, 3},      // a crate
  };
  for (Case each : cases) {
    SnakeLives lives;
    lives.Reset();
    // Reset leaves three segments, hence the count from 3.
    for (int i = 3; i < each.segments; i++) lives.Add();
    SnakeLives::Contact last;
    // A copy, because leaning eats the letters off the string it is given.
    std::string word = each.word;
    std::vector<int> losses = Losses(lives, word.empty() ? nullptr : &word, last);
    ASSERT_EQ(losses.size(), each.losses) << each.word;
    EXPECT_EQ(losses[0], 0);
    EXPECT_NEAR(losses[1], 33, 1);
    EXPECT_NEAR(losses[2], 66, 2);
    EXPECT_EQ(last.passed, each.passed) << each.word;
    EXPECT_EQ(last.failed, !each.passed) << each.word;
    EXPECT_EQ(word.size(), each.left.size()) << each.word;
  }
}

TEST(SnakeLivesTest, WhatTheServerSaysOfTheIntervalCountsWhenItMakesSense) {
  const std::pair<const char*, float> cases[] = {
      {R"({"econ": {"ctt": 0.5}})", 0.5f},   {R"({"ctt": "0.25"})", 0.25f},
      {R"({"econ": {}, "ctt": 2})", 0.33f},  {R"({"econ": {"ctt": "soon"}})", 0.33f},
      {R"({"econ": {"ctt": 0}})", 0.33f},    {R"({"econ": {"ctt": -1}})", 0.33f},
      {R"({"econ": {"ctt": null}})", 0.33f}, {"{}", 0.33f},
  };
  for (auto [knobs, interval] : cases) {
    Json told;
    ASSERT_TRUE(Json::Parse(knobs, told));
    // Exact comparison works here: 0.5 and 0.25 have exact floats, and the fallback is the same
    // literal.
    EXPECT_EQ(SnakeLives::LiveDeductionInterval(told), interval) << knobs;
  }
}
}  // namespace
