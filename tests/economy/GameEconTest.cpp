#include "economy/GameEcon.h"

#include <gtest/gtest.h>

#include "engine/storage/Store.h"
#include "player/Prefs.h"

namespace {
class GameEconTest : public testing::Test {
 protected:
  GameEconTest() { Store::Close(); }
};

TEST_F(GameEconTest, PricesAndRewardsFollowWhatIsTuned) {
  GameEcon econ;
  EXPECT_EQ(econ.Discounted(econ.hintCost), 60);
  econ.hintDiscountSizePercent = 30;
  EXPECT_EQ(econ.Discounted(econ.hintCost), 36);
  EXPECT_EQ(econ.ChapterClearedReward(), 16);
  econ.chapterClearedRewardMultiplier = econ.extraChapterEventMultiplier;
  EXPECT_EQ(econ.ChapterClearedReward(), 32);
  EXPECT_EQ(econ.MaxBonusGameWheelAwardCoins(), 100);
  EXPECT_EQ(econ.ExtraWordsTarget(), 10);
  econ.initialExtraWordsReq = 20;
  EXPECT_EQ(econ.ExtraWordsTarget(), 10);  // the player has begun with that one
  EXPECT_EQ(Prefs::extraTarget, 10);
}

TEST_F(GameEconTest, MinusOneSwitchesALevelOff) {
  struct Case {
    int player, level;
    bool met, notExceeded;
  };
  for (auto [player, level, met, notExceeded] :
       {Case{10, -1, false, true}, {10, 10, true, true}, {9, 10, false, true}, {71, 70, true, false}}) {
    EXPECT_EQ(GameEcon::IsEnabledAndLevelMet(player, level), met) << player << " " << level;
    EXPECT_EQ(GameEcon::IsEnabledAndLevelNotExceeded(player, level), notExceeded) << player << " " << level;
  }
}
}  // namespace
