/*
 * Checks what the wheel, the slot machine and the daily bonus pay out. BeginWith() starts a game
 * on a given level and tuning text, which must be in the store before Begin(). Drawn prizes are
 * compared sorted or by their average, and the bonus by balance and by a clock that the test sets.
 */
#include "core/app/App.h"
#include "daily/bonus/WGDailyBonusManager.h"
#include "economy/GameEcon.h"
#include "engine/time/DeviceClock.h"
#include "events/games/BonusGameWheelPopup.h"
#include "events/games/SlotMachineEconomy.h"
#include "player/Player.h"
#include "tests/net/GameFixture.h"

namespace {
class RewardsTest : public GameFixture {
 protected:
  // The game of a player of that level, with these tuning values.
  void BeginWith(int level, const std::string& knobs) {
    Store::Open(folder.path / "device");
    Store::SetInt("player_client_created", 1);
    Store::SetInt("player_level", level);
    Store::SetText("word_gameplay", knobs);
    Store::Flush();
    Begin("");
  }
  void TearDown() override {
    // The clock is shared by the whole process, so a time set here must not outlive the test.
    DeviceClock::Reset();
    GameFixture::TearDown();
  }
};

using AwardType = BonusGameWindow::AwardType;

TEST_F(RewardsTest, TheWheelHasEachPrizeOnce) {
  BeginWith(7, R"({"hint_cost": 120})");
  std::vector<int> coins, pears;
  for (const WheelPrizeData& prize : WheelPrizeData::Draw(8))
    (prize.prizeType == AwardType::Coin ? coins : pears).push_back(prize.prizeAmount);
  // The order on the wheel is not part of the promise, so the amounts are sorted before they are
  // compared.
  std::ranges::sort(coins);
  std::ranges::sort(pears);
  EXPECT_EQ(coins, (std::vector{25, 50, 75, 100}));
  EXPECT_EQ(pears, (std::vector{100, 250, 500, 1000}));
}

TEST_F(RewardsTest, AWheelOfNonsenseIsFullAllTheSame) {
  // Negative and empty lists must not leave a slot without a prize or with one that takes coins
  // away.
  BeginWith(20, R"({"hint_cost": 120, "bgw": {"c": [-5, 30], "gc": [], "p": [], "f": []}})");
  for (const WheelPrizeData& prize : WheelPrizeData::Draw(8)) EXPECT_GT(prize.prizeAmount, 0);
}

TEST(SlotMachineEconomyTest, PaysMostlyTwoDigits) {
  double coins = 0;
  int hundreds = 0;
  for (int i = 0; i < 20000; i++) {
    int won = SlotMachineEconomy::GetCoinReward();
    coins += won;
    hundreds += won >= 100;
    ASSERT_TRUE((won >= 10 && won < 100) || (won % 100 == 0 && won <= 900)) << won;
  }
  // The draws are random, so the bounds are wide: 0.26 % of 20000 turns is 52, and 17 to 87
  // passes.
  EXPECT_NEAR(coins / 20000, 61, 2);
  EXPECT_NEAR(hundreds, 52, 35) << "0.26 % of all turns";
}

TEST_F(RewardsTest, TheDailyBonusGivesMoreToThePoor) {
  BeginWith(7, R"({"hint_cost": 120, "dly_bn_v2": {"cbt": [
      {"cb": "100", "cr": [1]}, {"cb": "1000", "cr": []}, {"cb": "5000", "cr": [7]}]}})");
  const WGDailyBonusManager& bonus = *WGDailyBonusManager::Instance();
  struct Case {
    int coins, reward;
  };
  // A row counts from its "cb" upwards: 999 still takes the 1 of row 100, and 9999 the 7 of row
  // 5000. At 1000 the list is empty and 50 is paid. A balance of 50 lies below the first row and
  // gets 7, as the last row gives.
  for (const Case& c : {Case{50, 7}, {999, 1}, {1000, 50}, {9999, 7}}) {
    App::Player().SetCredits(c.coins);
    EXPECT_EQ(bonus.GetReward(), c.reward) << c.coins;
  }
}

TEST_F(RewardsTest, AClockThatWasSetBackClosesTheBoxesForADayAtMost) {
  DeviceClock::StopAt(DateTime(2027, 8, 14, 20));
  BeginWith(7, R"({"hint_cost": 120})");
  WGDailyBonusManager& bonus = *WGDailyBonusManager::Instance();
  bonus.Collect(50, "Test");
  EXPECT_FALSE(bonus.IsReadyToCollect());
  DeviceClock::StopAt(DateTime(2026, 8, 14, 20));
  EXPECT_FALSE(bonus.IsReadyToCollect());
  // One day after the time the clock was set back to. Measured from the collection itself, in
  // 2027, the box would stay closed for another year.
  DeviceClock::StopAt(DateTime(2026, 8, 15, 20));
  EXPECT_TRUE(bonus.IsReadyToCollect());
}
}  // namespace
