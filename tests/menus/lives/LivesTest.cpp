#include "core/app/App.h"
#include "core/titles/MetaGameBehavior.h"
#include "economy/CurrencyController.h"
#include "engine/controls/Button.h"
#include "engine/input/Eyes.h"
#include "engine/interface/Text.h"
#include "engine/objects/Maker.h"
#include "engine/time/DeviceClock.h"
#include "menus/lives/PlayerWithLives.h"
#include "tests/net/GameFixture.h"

namespace {
const LivesRules rules{[] { return 5; }, [] { return 15; }, [] { return 100; }, HeyZapAdTag::unknown, "Free Life"};

class CatPlayer : public PlayerWithLives {
 public:
  CatPlayer() : PlayerWithLives(rules) {}
  static void Describe(Members<CatPlayer>& m) { DescribeLives(m, "cat_lives", "cat_clock"); }
  void Hear(const Json& server) { TrustServerData(server); }
};
REGISTER(CatPlayer, Player);

class LivesTest : public GameFixture {
 protected:
  using Records = Maker<Player, std::string>;
  void SetUp() override {
    Records::Of<CatPlayer>("");
    DeviceClock::StopAt(DateTime(2026, 8, 14, 10, 0, 0, DateTime::Kind::Utc));
    Begin("");
  }
  void TearDown() override {
    GameFixture::TearDown();
    DeviceClock::Reset();
    Records::Of<Player>("");
  }
  static CatPlayer& Cat() { return dynamic_cast<CatPlayer&>(App::Player()); }
  static void Wait(int minutes, int seconds = 0) { DeviceClock::Shift(TimeSpan::FromSeconds(minutes * 60 + seconds)); }
};

TEST_F(LivesTest, TheyComeBackWithTimeAlsoWhileNobodyPlays) {
  EXPECT_EQ(Cat().LivesBalance(), 5);
  EXPECT_EQ(Cat().DebitLife(1), 4);
  Wait(14, 59);
  EXPECT_FALSE(Cat().RefreshPlayerLives());
  EXPECT_EQ(Cat().NextLifeIn(), TimeSpan::FromSeconds(1));
  Wait(0, 1);
  EXPECT_TRUE(Cat().RefreshPlayerLives());
  EXPECT_EQ(Cat().LivesBalance(), 5);

  Cat().DebitLife(1);
  Wait(10);
  Cat().DebitLife(2);  // leaves the clock alone
  EXPECT_EQ(Cat().LivesMaxTimeLeft(), TimeSpan::FromSeconds(35 * 60));
  Wait(21);
  Begin("");  // the next start
  EXPECT_EQ(Cat().LivesBalance(), 4);
  EXPECT_EQ(Cat().NextLifeIn(), TimeSpan::FromSeconds(15 * 60));

  EXPECT_EQ(Cat().DebitLife(9), 0);
  Wait(-3 * 24 * 60);  // somebody sets the clock back
  Begin("");
  EXPECT_EQ(Cat().NextLifeIn(), TimeSpan::FromSeconds(15 * 60));
}

TEST_F(LivesTest, TheServerCannotGiveWhatNobodyHas) {
  for (auto& [told, lives] :
       std::vector<std::pair<Json, int>>{{"3", 3}, {"many", 3}, {99, 5}, {"-7", 0}, {nullptr, 0}}) {
    Cat().Hear(Json::Object({{"level", 1}, {"experience", told}}));
    EXPECT_EQ(Cat().LivesBalance(), lives) << told.Write();
  }
  EXPECT_EQ(Cat().Encode()["experience"].ToText(), "0");
}

TEST_F(LivesTest, WhoeverRunsOutBuysFiveOrWaitsInTheWindow) {
  Cat().DebitLife(5);
  App::Player().SetCredits(130);
  Component* window = App::Title().ShowPaneMonolith("OutOfLivesPopup", false);
  Pass(1);
  auto text = [&](const char* path) { return *window->object->Find(path)->Get<Text>()->text; };
  EXPECT_EQ(text("Panel/NextLife/Value"), "15:00");
  Wait(15);
  Pass(0.5f);
  EXPECT_EQ(text("Panel/Heart/Lives"), "1");

  window->object->Find("Panel/PurchaseButton")->Get<Button>()->Click();
  EXPECT_EQ(CurrencyController::GetBalance(), 30);
  EXPECT_EQ(Cat().LivesBalance(), 5);
  Pass(3);
  EXPECT_FALSE(Eyes::Shows("Out of lives"));

  // Too poor, they see the store, and then this window again.
  Cat().DebitLife(5);
  App::Title().ShowPaneMonolith("OutOfLivesPopup", false)->object->Find("Panel/PurchaseButton")->Get<Button>()->Click();
  Pass(2);
  EXPECT_EQ(Cat().LivesBalance(), 0);
  EXPECT_EQ(CurrencyController::GetBalance(), 30);
}
}  // namespace
