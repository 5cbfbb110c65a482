/*
 * Checks that unusable rows are dropped, that a round deals five words into seven holes with BUS
 * as the wrong one, and that the time shrinks with the level.
 */
#include "minigames/whack/WhackLevel.h"

#include <gtest/gtest.h>

#include <set>

namespace {
TEST(WhackLevelTest, FiveWordsLookOutOfSevenHolesAndOneDoesNotBelong) {
  Json rows;
  ASSERT_TRUE(Json::Parse(
      R"([{"words": ["BUS", "ARM", "LEG", "EYE", "TOE"]}, {"words": ["", "ARM", "LEG", "EYE", "TOE"]}, {"words": ["A"]}])",
      rows));
  auto levels = WhackDataParser::Read(rows);
  ASSERT_EQ(levels.size(), 1u);  // the others have no word to hit, or none to spare
  std::set<std::string> taken;
  for (int round = 0; round < 200; round++) {
    // A round is written as a pattern such as oo-ooo-, so different layouts can be counted in a
    // set: 7 * 6 / 2 = 21 pairs of empty holes.
    std::string places, hit;
    for (const WhackWord& hole : levels[0].Deal()) {
      places += hole.word.empty() ? '-' : 'o';
      if (hole.incorrect) hit += hole.word;
    }
    EXPECT_EQ(std::ranges::count(places, 'o'), 5);
    EXPECT_EQ(hit, "BUS");
    taken.insert(places);
  }
  EXPECT_EQ(taken.size(), 21u);  // any two can stay empty
}

TEST(WhackLevelTest, LeavesLessTimeWithEachLevel) {
  for (auto [level, seconds] : {std::pair{0, 5.f}, {100, 3.926f}, {101, 3.917f}, {300, 2.421f}})
    EXPECT_NEAR(WhackLevel::TimeRemaining(level), seconds, 0.001f) << level;
}
}  // namespace
