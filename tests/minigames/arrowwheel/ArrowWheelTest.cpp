/*
 * Tests the arrow wheel on three levels: drawing wheels from a comma-separated list, the angles
 * and hits of the wheel, and a whole game on a screen without a window. The draw remembers used
 * wheels in the Store, so that memory outlives a single ArrowWheelLevels and has to be deleted
 * between tests.
 */
#include <set>

#include "core/scenes/Bootstrapper.h"
#include "engine/drawing/Screen.h"
#include "engine/input/PointerActions.h"
#include "engine/storage/Store.h"
#include "minigames/arrowwheel/ArrowWheelLevels.h"
#include "minigames/arrowwheel/ArrowWheelLogic.h"
#include "tests/net/GameFixture.h"

namespace {
// A heading line, then the wheels, parted by blank lines that the reader has to skip.
std::string Lines(int count) {
  std::string list = "odd,good,good,good,good\r\n";
  for (int i = 1; i <= count; i++) list += "ODD" + std::to_string(i) + ",A,B,C,D\r\n\r\n";
  return list;
}

class ArrowWheelTest : public testing::Test {
 protected:
  void TearDown() override { Store::Delete("arrow_wheel_used_levels"); }
};

TEST_F(ArrowWheelTest, AWheelComesBackAfterAHundredOthersAlsoAfterARestart) {
  std::vector<std::string> drawn;
  // A new object for each draw stands for a restart; what was used can then come only from the
  // Store.
  for (int i = 0; i < 101; i++) drawn.push_back(ArrowWheelLevels(Lines(101)).GetRandomLevel()[0]);
  EXPECT_EQ(std::set(drawn.begin(), drawn.end()).size(), 101);
  EXPECT_EQ(ArrowWheelLevels(Lines(101)).GetRandomLevel()[0], drawn[0]);
}

TEST_F(ArrowWheelTest, WithFewWheelsTheOneThatWasAwayLongestComes) {
  ArrowWheelLevels levels(Lines(3));
  std::vector<std::string> drawn;
  for (int i = 0; i < 9; i++) drawn.push_back(levels.GetRandomLevel()[0]);
  for (size_t i = 3; i < 9; i++) EXPECT_EQ(drawn[i], drawn[i - 3]);
  EXPECT_TRUE(levels.IsCurrentLevelUsed());
}

TEST_F(ArrowWheelTest, WhatIsNoWheelIsNeverPlayed) {
  ArrowWheelLevels levels("odd,good,good,good,good\nA,B,C\nODD,A,B,C,D\n");
  for (int i = 0; i < 5; i++) EXPECT_EQ(levels.GetRandomLevel()[0], "ODD");
  EXPECT_TRUE(ArrowWheelLevels("odd,good,good,good,good\nA,B,C\n").GetRandomLevel().empty());
}

TEST_F(ArrowWheelTest, AnArrowSticksInTheFieldThatFacesTheBow) {
  // Fields are 72 degrees wide and centred on multiples of 72, with the lower edge belonging to
  // the field: 36 is already field 1, and -36, which is 324, is field 0 again.
  const std::pair<float, int> cases[] = {{0, 0},   {35.9f, 0}, {36, 1},  {72, 1},  {144, 2},
                                         {181, 3}, {-144, 3},  {-72, 4}, {-36, 0}, {-36.1f, 4}};
  for (auto [angle, region] : cases) EXPECT_EQ(ArrowWheelLogic::RegionAt(angle), region) << angle;
}

TEST_F(ArrowWheelTest, EachNewWordSpeedsTheWheelUpAndTheFourthEndsIt) {
  using Hit = ArrowWheelLogic::Hit;
  ArrowWheelLogic wheel;
  wheel.Setup(8, 72);
  EXPECT_EQ(wheel.Strike(), Hit::Good);
  EXPECT_EQ(wheel.Strike(), Hit::Again);
  // The first good hit raises the speed to 1.25, so a turn of 8 seconds now takes 8 / 1.25 = 6.4.
  wheel.Turn(6.4f);  // a whole turn by now
  EXPECT_NEAR(wheel.Angle(), 72, 0.01f);
  wheel.Turn(6.4f / 5);
  EXPECT_EQ(wheel.Strike(), Hit::Bad);
  for (Hit expected : {Hit::Good, Hit::Good, Hit::Last}) {
    // A fifth of a turn brings the next field round; the time is worked out anew because good hits
    // change the speed.
    wheel.Turn(8 / wheel.SpeedMultiplier() / 5);
    EXPECT_EQ(wheel.Strike(), expected);
  }
}

class ArrowWheelScreenTest : public GameFixture {
 protected:
  void SetUp() override { Screen::Open({.width = 540, .height = 960, .window = false}); }
  void TearDown() override {
    GameFixture::TearDown();
    Screen::Close();
  }
};

TEST_F(ArrowWheelScreenTest, WhoShootsAtTheSameSpotTurnAfterTurnLosesAllHearts) {
  Begin("");
  Objects::First<Bootstrapper>()->HandlePlayMinigame(5);
  Pass(3);
  Transform& disc = Objects::Find("Disc")->transform;
  for (int arrow = 0; arrow < 4; arrow++) {
    EXPECT_FALSE(Objects::Find("MinigamesContinue_Window"));
    // The middle of a word that belongs.
    for (int frame = 0; frame < 600 && std::abs(std::remainder(disc.LocalRotation() - 72, 360.f)) > 1; frame++)
      Pass(1 / 60.f);
    Objects::Find("TapArea")->Get<PressActions>()->pressed.Run();
    Pass(1.5f);  // by then it can break others
  }
  EXPECT_TRUE(Objects::Find("MinigamesContinue_Window"));
}
}  // namespace
