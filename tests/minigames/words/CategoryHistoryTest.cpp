/*
 * Draws themes from a named history and checks that a round has no repeats and that later draws go
 * by longest absence.
 */
#include "minigames/words/CategoryHistory.h"

#include <gtest/gtest.h>

namespace {
TEST(CategoryHistoryTest, GivesTheOneAwayLongestWhenAllCameUpLately) {
  CategoryHistory history("themes_of_a_test");
  std::vector<std::string> themes = {"BEACH", "GREEN", "PIZZA"}, order;
  for (int i = 0; i < 3; i++) order.push_back(history.Draw(themes));
  EXPECT_TRUE(std::ranges::is_permutation(order, themes));
  for (const std::string& each : order) EXPECT_EQ(history.Draw(themes), each);
  CategoryHistory later("themes_of_a_test");  // as after a start
  EXPECT_EQ(later.Draw(themes), order[0]);
  // order[0] was drawn just now, so order[2] has waited longer.
  EXPECT_EQ(later.Draw({order[0], order[2]}), order[2]);  // only what fits
}
}  // namespace
