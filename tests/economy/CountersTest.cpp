/*
 * Runs counters through simulated time and checks the number they show before, during and after a
 * change. The fixture brings up the app, a camera and a canvas; the tests then make a counter from
 * a template file or a line of JSON, start it and move the clock on with Pass. Text reads the
 * number between these steps, so the checks depend on the lengths of time passed and on nothing
 * real.
 */
#include <gtest/gtest.h>

#include "core/app/App.h"
#include "economy/CurrencyController.h"
#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "economy/counters/PaneGenericCoinsGainedAnim.h"
#include "engine/app/Frame.h"
#include "engine/interface/Canvas.h"
#include "engine/storage/Store.h"
#include "player/Player.h"
#include "tests/engine/objects/Make.h"

namespace {
class CountersTest : public testing::Test {
 protected:
  CountersTest() {
    Store::Close();
    SceneObject::Create("Loader")->Add(*ClassInfo::Find("AppLoader"));  // the title's folder and themes
    Frame::Run(0);
    SceneObject::Create("Camera")->Add<Camera>();
    canvas = SceneObject::Create("Canvas");
    canvas->Add<Canvas>();
  }
  ~CountersTest() override { Frame::End(); }

  SceneObject* Make(const std::string& path) {
    SceneObject* made = Templates::Load(path);
    return made ? made->Instantiate(canvas) : nullptr;
  }
  static std::string Text(SceneObject* below) { return *below->GetBelow<::Text>(true)->text; }
  static void Pass(float seconds) {
    // Rounds to whole frames of 1/60 s: 0.25 s gives 15 frames and 0.1 s gives 6.
    for (int frames = static_cast<int>(seconds * 60 + 0.5f); frames > 0; frames--) Frame::Run(1 / 60.f);
  }

  SceneObject* canvas;
};

TEST_F(CountersTest, ACountEndsOnTheExactValueAndStays) {
  SceneObject* counter = Make("ui/counters/Coins");
  auto* text = counter->GetBelow<TweenCoinsText>();
  text->Tween(123'456'000, 123'456'789, 0.5f);
  Pass(0.25f);
  // Comparing as text works because both bounds have the same length and the commas in the same
  // places.
  std::string halfway = Text(counter);
  EXPECT_TRUE(halfway > "123,456,000" && halfway < "123,456,789") << halfway;
  Pass(1);
  EXPECT_EQ(Text(counter), "123,456,789");
  EXPECT_TRUE(text->object->IsActive());
  text->CountUp(7, 0.5f);
  EXPECT_EQ(Text(counter), "7");
}

TEST_F(CountersTest, ACounterForOneOccasionGoesAfterItsCountUnlessItIsUsedAgain) {
  SceneObject* counter = ::Make(R"({"Text": {}, "TweenCoinsText": {"coinText": "."}})");
  auto* text = counter->Get<TweenCoinsText>();
  text->Tween(1, 2, 0.1f);
  Pass(0.3f);
  // Using the counter 0.2 s after its count has ended calls off its going, so it is still active a
  // second later.
  text->Set(5);
  Pass(1);
  EXPECT_TRUE(counter->IsActive());
  text->CountUp(6, 0.1f);
  Pass(1);
  EXPECT_FALSE(counter->IsActive());
}

TEST_F(CountersTest, CoinsFlyToTheCounterWhichThenCounts) {
  SceneObject* window = ::Make(R"({"CoinCurrencyCollectAnimationInstantiator": {}})");
  auto* coins = window->Get<CurrencyCollectAnimationInstantiator>();
  int completed = 0;
  coins->onComplete = [&] { completed++; };
  EXPECT_EQ(Text(window), "500");

  // The balance is 550 from here on, but the text has to wait for the coins: it shows 500 after
  // 0.6 s and 550 after 1.2 s, and the end is told within the next 0.2 s.
  CurrencyController::CreditBalance(50, "Gift");
  coins->Play(500, 550);
  Pass(0.6f);
  EXPECT_EQ(Text(window), "500");
  Pass(0.6f);
  EXPECT_EQ(Text(window), "550");
  EXPECT_EQ(completed, 0);
  Pass(0.2f);
  EXPECT_EQ(completed, 1);

  // Two that arrive together are told of once.
  coins->Play(500, 550);
  coins->Play(500, 550);
  Pass(3);
  EXPECT_EQ(completed, 2);
  // Takes away all of 500 + 50, and the text follows without a frame in between.
  CurrencyController::DebitBalance(550, "Hint");
  EXPECT_EQ(Text(window), "0");
}

TEST_F(CountersTest, EachCoinThatArrivesCounts) {
  SceneObject* effect = Make("game/Quillora/Prefabs/StatViews/Skeuomorphic/Anim_Coins");
  auto* gained = effect->Get<PaneGenericCoinsGainedAnim>();
  int closed = 0;
  gained->onClosed = [&] { closed++; };
  // A gain, a loss and no change at all: each has to end on its exact number and close once.
  for (int to : {130, 95, 100}) {
    closed = 0;
    gained->Play(100, to);
    EXPECT_EQ(Text(effect), "100");
    Pass(0.5f);
    EXPECT_EQ(closed, 0);
    if (to == 130) EXPECT_TRUE(Text(effect) > "100" && Text(effect) < "130") << Text(effect);
    Pass(3);
    EXPECT_EQ(Text(effect), std::to_string(to));
    EXPECT_EQ(closed, 1);
  }
}
}  // namespace
