/*
 * Plays a counter's change of coins inside the loaded game scene and checks when its end is
 * reported and which number its text shows. SetUp has to load the scene first, because the tests
 * hang their counters under its Canvas.
 */
#include "economy/counters/GridCoinCollectAnimationInstantiator.h"
#include "engine/interface/Text.h"
#include "tests/net/GameFixture.h"

namespace {
class CoinFlightTest : public GameFixture {
 protected:
  void SetUp() override {
    Begin("");
    Scenes::Load("Game_Skeuomorphic");
    FakeServer::Frames(2);
  }
};

// Windows close when the coins have arrived, so an end must come.
TEST_F(CoinFlightTest, AFlightWithNothingToSeeEndsAtOnce) {
  SceneObject* place = SceneObject::Create("Coins", Objects::Find("Canvas"));
  auto* coins = place->Add<GridCoinCollectAnimationInstantiator>();
  int ends = 0;
  coins->onComplete = Action([&] { ends++; });
  // Half a coin more ends inside Play itself, before a frame has run, and 10.5 shows as 11.
  coins->Play(10, Decimal(10.5));
  EXPECT_EQ(ends, 1);
  EXPECT_EQ(*coins->StatViewObject()->GetBelow<Text>(true)->text, "11");
  place->SetActive(false);
  coins->Play(10, 30);
  EXPECT_EQ(ends, 2);
  EXPECT_EQ(*coins->StatViewObject()->GetBelow<Text>(true)->text, "30");
}

TEST_F(CoinFlightTest, OtherCountersFollow) {
  auto make = [](const char* name) {
    return SceneObject::Create(name, Objects::Find("Canvas"))->Add<GridCoinCollectAnimationInstantiator>();
  };
  auto *flying = make("Flying"), *watching = make("Watching");
  bool told = false;
  watching->onComplete = Action([&] { told = true; });
  flying->Play(100, 125);
  FakeServer::Frames(300);
  for (auto* counter : {flying, watching})
    EXPECT_EQ(*counter->StatViewObject()->GetBelow<Text>()->text, "125") << counter->object->name;
  // A counter that only follows shows the new number but doesn't report an end, since nobody
  // played it.
  EXPECT_FALSE(told);
}
}  // namespace
