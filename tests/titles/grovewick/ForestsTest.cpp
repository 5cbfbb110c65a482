#include <gtest/gtest.h>

#include "engine/storage/Resources.h"
#include "titles/grovewick/GVWGameEcon.h"

using namespace Grovewick;

namespace {
// A tap may never buy nothing, and whatever grows is seen on every phone, above the panel.
TEST(ForestsTest, EachStageGrowsATreeWhereItIsSeen) {
  const Json drawn = Resources::Json("game/Grovewick/config/Forests");
  ASSERT_EQ(drawn["forests"].Count(), GVWGameEcon::forests.size());
  for (const Forest& forest : GVWGameEcon::forests) {
    const Json& picture = drawn["forests"][forest.level - 1];
    EXPECT_GE(picture["trees"].Count(), static_cast<size_t>(forest.stages)) << forest.level;
    EXPECT_GE(picture["things"].Count(), 5u) << forest.level;
    for (const char* kind : {"trees", "things"})
      for (const Json& one : picture[kind].Items()) {
        const std::string name = std::to_string(forest.level) + " " + one[0].AsText();
        EXPECT_TRUE(drawn["objects"].Has(one[0].AsText())) << name;
        EXPECT_GT(one[1].AsFloat(), 30) << name;
        EXPECT_LT(one[1].AsFloat(), 1050) << name;
        EXPECT_GT(one[2].AsFloat(), 600) << name;
        EXPECT_LT(one[2].AsFloat(), 1410) << name;
      }
  }
}
}  // namespace
