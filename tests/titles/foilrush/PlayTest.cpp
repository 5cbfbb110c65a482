#include <atomic>
#include <numeric>

#include "economy/GameEcon.h"
#include "engine/objects/Templates.h"
#include "engine/storage/Resources.h"
#include "tests/net/GameFixture.h"
#include "titles/foilrush/money/SweepstakesController.h"
#include "titles/foilrush/mosaic/SpriteSlicer.h"
#include "titles/foilrush/play/ScratcherGameController.h"
#include "titles/foilrush/windows/FRXMessagePopup.h"
#include "titles/foilrush/windows/IdentityForm.h"

namespace {
class FoilrushTest : public GameFixture {
 protected:
  FoilrushTest() { Options::current.title = "Foilrush"; }
  void TearDown() override {
    GameFixture::TearDown();
    Options::current.title.clear();
    Resources::SetOwnFolder("");
    Templates::Forget();
    App::SetGame(WordGames::Quillora);
  }
};

// A service that has lost its mind: the card goes, the money is counted again, and the next card can be had.
TEST_F(FoilrushTest, ANonsensicalPrizeEndsTheCard) {
  std::string prize;
  FakeServer service([&](const httplib::Request& request, httplib::Response& response) {
    std::string reply = "{}";
    if (request.path == "/v1/initialize")
      reply =
          R"({"response": {"endpoint": "initialize", "error": false, "session": "s", "balance": 0, "entries": 50}})";
    if (request.path == "/v1/redeem") reply = prize;
    response.set_content(reply, "application/json");
  });
  Begin(service.url);
  App::GetGameEcon().frxStandardEntryCost = 1;
  auto* game = ScratcherGameController::Instance();
  ASSERT_TRUE(game);
  for (
      const char* nonsense :
      {R"({"response": {"endpoint": "redeem", "entries": 45}, "payload": {"outcomes": 5}})",
       R"({"response": {"endpoint": "redeem", "entries": 45, "balance": "many"},)"
       R"( "payload": {"outcomes": {"1": {"type": "cash", "value": 1}}}})",
       R"({"response": {"endpoint": "redeem", "entries": 45}, "payload": {"outcomes": {"1": {"type": "cash", "value": "x"}}}})",
       R"({"response": {"endpoint": "redeem", "error": true}})", "<html>"}) {
    prize = nonsense;
    ASSERT_TRUE(game->EnterGameplay(ScratcherGameType::DevilDollars)) << nonsense;
    Pass(1);
    EXPECT_FALSE(game->CurrentMode()) << nonsense;
    EXPECT_EQ(SweepstakesController::Instance()->Glintwells(), 50) << nonsense;
  }
  EXPECT_TRUE(Objects::First<FRXMessagePopup>());
  prize =
      R"({"response": {"endpoint": "redeem", "entries": 45}, "payload": {"outcomes": {"1": {"type": "cash", "value": 0.3}}}})";
  ASSERT_TRUE(game->EnterGameplay(ScratcherGameType::DevilDollars));
  Pass(1);
  EXPECT_TRUE(game->CurrentMode());
}

// Whoever rates the game while the connection is coming back is rewarded once, though the new session also asks for what
// is still due.
TEST_F(FoilrushTest, ARewardIsFetchedOnce) {
  std::atomic<bool> isReachable = false;
  std::atomic<int> told = 0;
  FakeServer service([&](const httplib::Request& request, httplib::Response& response) {
    std::string reply = "{}";
    if (request.path == "/v1/initialize" && isReachable)
      reply =
          R"({"response": {"endpoint": "initialize", "error": false, "session": "s", "balance": 0, "entries": 50}})";
    if (request.path == "/v1/perform")
      reply = R"({"response": {"endpoint": "perform"}, "payload": {"success": true, "count": )" +
              std::to_string(++told) + "}}";
    response.set_content(reply, "application/json");
  });
  Begin(service.url);
  isReachable = true;
  SweepstakesController::Instance()->RateRewardMethod();
  Pass(2);
  EXPECT_EQ(told, 1);
  SweepstakesController::Instance()->RateRewardMethod();
  Pass(2);
  EXPECT_EQ(told, 2);
}

// The bank is emptied, but the game doesn't hear of it.
TEST_F(FoilrushTest, ACashOutWhoseAnswerGotLostIsConfirmedWhenItIsAskedAgain) {
  std::string balance = "2";
  FakeServer service([&](const httplib::Request& request, httplib::Response& response) {
    if (request.path == "/v1/payout") balance = "0";
    response.set_content(request.path == "/v1/initialize"
                             ? R"({"response": {"endpoint": "initialize", "session": "s", "balance": )" + balance + "}}"
                             : "<html>",
                         "application/json");
  });
  Begin(service.url);
  std::string heard;
  const Callback<bool> hear([&](bool paid) { heard += paid ? "yes " : "no "; });
  for (int times = 0; times < 2; times++) {
    SweepstakesController::Instance()->Payout({.method = "entries"}, hear);
    Pass(1);
  }
  EXPECT_EQ(heard, "no yes ");
}

TEST(MosaicTest, WhatDoesNotFitGoesIntoTheLastPart) {
  Random chance(3);
  for (int cents : {0, 1, 50, 70, 71, 5000, 100000}) {
    std::vector<int> values = SpriteSlicer::Spread(cents, 70, chance);
    EXPECT_EQ(std::accumulate(values.begin(), values.end(), 0), cents);
    EXPECT_GE(std::ranges::min(values), 0);
  }
}

TEST(IdentityFormTest, KnowsWhatIsMissing) {
  const PayoutDetails whole{.email = "ann@example.com",
                            .firstName = "Ann",
                            .lastName = "Quince",
                            .addressOne = "1 Elm Road",
                            .city = "Dover",
                            .state = "Ohio",
                            .zip = "44622",
                            .phone = 9876543210,
                            .birthdate = "03/04/90",
                            .method = "entries"};
  EXPECT_TRUE(IdentityForm::IsComplete(whole));
  auto without = [&](auto change) {
    PayoutDetails details = whole;
    change(details);
    return IdentityForm::IsComplete(details);
  };
  EXPECT_FALSE(without([](auto& details) { details.email = "ann@example"; }));
  EXPECT_FALSE(without([](auto& details) { details.zip = "4462"; }));
  EXPECT_FALSE(without([](auto& details) { details.phone = 987654321; }));
  EXPECT_FALSE(without([](auto& details) { details.city = std::string(255, 'x'); }));
  EXPECT_FALSE(without([](auto& details) { details.method.clear(); }));
}
}  // namespace
