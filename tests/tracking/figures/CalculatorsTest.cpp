/*
 * Feeds values to stored averages and sums, on a stopped clock that NextDay moves by one day, and
 * checks the limits of the numbers and what counts for a day.
 */
#include <gtest/gtest.h>

#include "engine/storage/Store.h"
#include "engine/time/DeviceClock.h"
#include "tests/engine/storage/TestFolder.h"
#include "tracking/figures/DailyAverages.h"

namespace {
class CalculatorsTest : public testing::Test {
 protected:
  CalculatorsTest() {
    Store::Open(folder.path);
    DeviceClock::StopAt({2026, 8, 14, 12});
  }
  ~CalculatorsTest() override {
    DeviceClock::Reset();
    Store::Close();
  }
  static void NextDay() { DeviceClock::Shift(TimeSpan::FromDays(1)); }
  TestFolder folder;
};

TEST_F(CalculatorsTest, AnAverageGoesOnInTheNextRun) {
  // A new calculator for each value, so the average has to come back from Store.
  for (float value : {2.f, 4.f, 6.f}) AverageEventCalculator("x").Calculate(value);
  AverageEventCalculator average("x");
  // This asks what 10 would make of it, (2 + 4 + 6 + 10) / 4 = 5.5, and the kept average stays 4.
  EXPECT_EQ(average.CalculateCurrent(10), 5.5f);
  EXPECT_EQ(average.Average(), 4);
  // The count is at the largest 32-bit value and must not overflow: the old average then weighs as
  // one value, (4 + 6) / 2 = 5.
  Store::SetText("average_event_calculator_x", R"({"average": 4, "total": 2147483647})");
  average.Calculate(6);
  EXPECT_EQ(average.Average(), 5);
}

TEST_F(CalculatorsTest, ASumKeepsAllItsDigitsAndNeverGrowsTooLarge) {
  AggregateEventCalculator sum("x");
  Decimal most;
  ASSERT_TRUE(Decimal::Parse("79228162514264337593543950335", most));
  // This is the largest Decimal, so adding 1 leaves it as it is; true starts the sum anew with the
  // value given.
  sum.Calculate(most, false);
  sum.Calculate(1, false);
  EXPECT_EQ(sum.Aggregate(), most);
  sum.Calculate(1, true);
  EXPECT_EQ(sum.Aggregate(), 1);
}

TEST_F(CalculatorsTest, AnAverageOfDaysTakesOneValueEach) {
  DailyAverageCalculator average("x");
  average.Calculate(100);  // the first day only begins to count
  NextDay();
  average.Calculate(2);
  average.Calculate(100);
  NextDay();
  average.Calculate(4);
  // The first value of a day counts: (2 + 4) / 2 = 3.
  EXPECT_EQ(average.Average(), 3);
}

TEST_F(CalculatorsTest, ADaysSumCountsOnceTheDayIsOver) {
  DailyAverageAggregateCalculator average("x");
  average.Calculate(3);
  average.Calculate(4);
  EXPECT_EQ(average.Average(), 7);
  NextDay();
  average.Calculate(5);
  // The first day ends with 3 + 4 = 7, so the second makes it (7 + 5) / 2 = 6.
  EXPECT_EQ(average.Average(), 6);
}
}  // namespace
