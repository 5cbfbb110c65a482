/*
 * Checks that random numbers can be repeated from a seed and stay within their ranges. A generator
 * made with a seed keeps its own sequence, while Shared and generators made without one follow the
 * global SetSeed.
 */
#include "engine/values/Random.h"

#include <gtest/gtest.h>

#include <array>
#include <set>
#include <vector>

namespace {
TEST(Random, ASeedGivesTheSameOrderOnEveryMachine) {
  auto shuffled = [] {
    std::vector<int> list{1, 2, 3, 4, 5, 6, 7};
    Random(42).Shuffle(list);
    return list;
  };
  // The letters of a stored level lie in this order: it must never change.
  const std::vector<int> expected{3, 4, 7, 5, 2, 1, 6};
  EXPECT_EQ(shuffled(), expected);

  Random::SetSeed(7);
  int first = Random::Shared().Next(), second = Random::Shared().Next();
  Random::SetSeed(7);
  EXPECT_EQ(Random::Shared().Next(), first);
  // The shuffle draws from a generator of its own, so the shared sequence goes on with second as
  // if nothing had come between.
  EXPECT_EQ(shuffled(), expected);
  EXPECT_EQ(Random::Shared().Next(), second);
}

TEST(Random, AGivenSeedRulesGeneratorsWithoutOne) {
  Random old;
  // Braces evaluate from left to right, which fixes the order of the draws. SetSeed restarts old
  // although it was made earlier, and fresh gets a sequence different from that of old.
  auto draws = [&] {
    Random::SetSeed(7);
    Random fresh;
    return std::array{old.Next(), old.Next(), fresh.Next()};
  };
  auto first = draws();
  EXPECT_EQ(draws(), first);
  EXPECT_NE(first[0], first[2]);
}

TEST(Random, RangesReachTheirEnds) {
  Random random(1);
  std::set<int> seen;
  // The upper end is left out for integers. An empty or reversed range gives its first argument.
  for (int i = 0; i < 200; i++) seen.insert(random.Range(-1, 2));
  EXPECT_EQ(seen, (std::set{-1, 0, 1}));
  EXPECT_EQ(random.Range(5, 5), 5);
  EXPECT_EQ(random.Range(5, 2), 5);
  int low = 0;
  // The width of this range does not fit in an int, and an overflow would upset the even split
  // around zero.
  for (int i = 0; i < 1000; i++) low += random.Range(INT32_MIN, INT32_MAX) < 0;
  EXPECT_NEAR(low, 500, 80);
  for (int i = 0; i < 1000; i++) {
    EXPECT_LE(random.InSphere().Length(), 1);
    float fraction = random.Range(0.1f, 0.3f);
    EXPECT_TRUE(fraction >= 0.1f && fraction <= 0.3f);
  }
}
}  // namespace
