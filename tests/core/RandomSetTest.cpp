/*
 * Draws from weighted sets of integers and checks what is left, how often items come up and which
 * ends a range includes. Without replacement a drawn item is out until Replace or Reset brings it
 * back. An empty set rolls 0.
 */
#include "core/RandomSet.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <stdexcept>

#include "engine/values/Random.h"

namespace {
TEST(RandomSet, DrawsEachItemOnceUntilItIsReset) {
  RandomSet bag;
  EXPECT_EQ(bag.Roll(), 0);
  bag.AddIntRange(1, 3);
  // Five are asked for, but the stream ends with the third, when the set is empty.
  std::vector<int> drawn = bag.Stream(5);
  std::sort(drawn.begin(), drawn.end());
  EXPECT_EQ(drawn, (std::vector{1, 2, 3}));
  EXPECT_EQ(bag.Roll(), 0);
  EXPECT_EQ(bag.GetWeight(2), 0);
  bag.Replace(2);
  EXPECT_EQ(bag.Roll(true), 2);
  bag.Reset();
  EXPECT_EQ(bag.Count(), 3);
  // An item already in the set is refused, and its weight stays 1.
  EXPECT_THROW(bag.Add(2, 9), std::invalid_argument);
  EXPECT_EQ(bag.GetWeight(2), 1);
}

TEST(RandomSet, FollowsTheWeights) {
  // A fixed seed makes the counts below repeat from run to run.
  Random::SetSeed(1);
  RandomSet bag;
  bag.replacement = true;
  for (auto [item, weight] : {std::pair(7, 1), std::pair(8, 0), std::pair(9, 3)}) bag.Add(item, weight);
  auto count = [&](bool unweighted, int item) {
    int hits = 0;
    for (int i = 0; i < 4000; i++) hits += bag.Roll(unweighted) == item;
    return hits;
  };
  // Item 9 holds 3 of 4 weight parts, so about 3000 of 4000 draws. Unweighted, the three items
  // share equally, about 1333 each, even the one of weight 0.
  EXPECT_NEAR(count(false, 9), 3000, 150);
  EXPECT_EQ(count(false, 8), 0);
  EXPECT_NEAR(count(true, 8), 1333, 150);
  EXPECT_EQ(bag.Stream(20).size(), 20u);
}

TEST(RandomSet, SingleDrawsIncludeBothEnds) {
  bool low = false, high = false;
  for (int i = 0; i < 200; i++) {
    // The first and last entries bound the range; the 9 between them plays no part.
    int draw = RandomSet::SingleInRange({3, 9, 5});
    EXPECT_TRUE(draw >= 3 && draw <= 5);
    low |= draw == 3, high |= draw == 5;
  }
  EXPECT_TRUE(low && high);
  EXPECT_EQ(RandomSet::SingleInRange(4, 4), 4);
  EXPECT_THROW(RandomSet::SingleInRange({}), std::out_of_range);
}
}  // namespace
