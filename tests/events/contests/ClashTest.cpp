/*
 * Checks the prizes of club matches from two sides. In ClashTest the game receives results from a
 * small server: Tell changes the reply and makes the game fetch it, and Offered reads back what
 * can be collected. ClubsTest goes the other way, writing the server's settings, joining as a
 * player and reading the rewards from the replies to reported pears.
 */
#include <fstream>

#include "tests/events/EventFixture.h"
#include "tests/server/ServerFixture.h"

namespace {
// The match is over, and the server tells its result each time anew.
class ClashTest : public EventFixture {
 protected:
  void SetUp() override {
    PrepareAt(100);
    Begin(server.url);
  }
  // Looks the handler up at each call, since Begin starts the game anew and a kept reference could
  // point to a handler that is gone.
  static WGEventHandler& Clash() { return *WordGameEventsController::Instance()->FindByWindow("ClubClashEventWindow"); }
  void Tell(const std::string& result, int newTimestamp = 5) {
    reward = result;
    timestamp = newTimestamp;
    AskAgain();
  }
  // Coins and pears, or nothing while there is no result.
  static std::vector<int> Offered() {
    // An empty list says that nothing is ready, while {0, 0} stands for a result that is ready but
    // worth nothing.
    if (!Clash().IsRewardReadyToCollect()) return {};
    std::vector<int> amounts(2);
    for (auto& prize : Clash().GetPrizes()) amounts[prize.kind == EventPrize::Kind::Coins ? 0 : 1] = prize.amount;
    return amounts;
  }

  std::string reward = "null";
  int timestamp = 5;
  FakeServer server{[this](const httplib::Request& request, httplib::Response& response) {
    // Times are seconds from now: the match ended ten seconds ago, and its prize can be collected
    // for a while yet.
    std::string feed =
        R"({"success": true, "game_events": [{"id": 9, "type": "CrownClashCvC", "start": -100, "end": -10,
        "expire": 6000, "in_expire_interval": true, "timestamp": )" +
        std::to_string(timestamp) + R"(, "data": {"reward": )" + reward + "}}]}";
    response.set_content(request.path == "/api/game_events" ? feed : R"({"success": false})", "application/json");
  }};
};

TEST_F(ClashTest, OnlyASensibleResultOfThisMatchCounts) {
  struct {
    const char* reward;
    std::vector<int> offered;
  } cases[] = {{R"("soon")", {}},
               {R"({"id": 8, "reward": {"coins": 50}})", {}},
               {R"({"id": 9})", {}},
               {R"({"id": 9, "reward": {"coins": 0, "golden": -5}})", {0, 0}},
               {R"({"id": 9, "reward": {"coins": "many"}})", {10, 0}},
               {R"({"id": 9, "reward": {"coins": 50, "golden": 7}})", {50, 7}},
               {"null", {50, 7}}};
  // The cases run in one game and build on each other, so their order matters. A result for match
  // 8 is ignored, a negative prize counts as 0, and coins that are no number become 10. The null
  // at the end leaves the {50, 7} before it standing.
  for (auto& [result, offered] : cases) {
    Tell(result);
    EXPECT_EQ(Offered(), offered) << result;
  }
}

TEST_F(ClashTest, APrizeComesOnceWhateverLaterRepliesSay) {
  Tell(R"({"id": 9, "reward": {"coins": 50}})");
  EXPECT_EQ(Offered(), (std::vector<int>{50, 0}));
  Clash().Pay([&] { Clash().OnPrizeCollected(); });
  // 5 repeats the timestamp already known, while 6 looks like news. Neither may open the paid
  // prize again.
  for (int later : {5, 6}) {
    Tell(R"({"id": 9, "reward": {"coins": 500}})", later);
    EXPECT_EQ(Offered(), std::vector<int>());
    // The mark that the prize was paid has to outlast the running game, or a new start would offer
    // it a second time.
    Begin(server.url);
    Pass(4);
    EXPECT_EQ(Offered(), std::vector<int>());
    EXPECT_TRUE(Clash().EventCompleted());
  }
}

class ClubsTest : public ServerFixture {};

TEST_F(ClubsTest, EveryMatchIsLostWithoutThePlayerAndWonByAKeenOne) {
  std::string events;
  // Each match began three days, or 259200 seconds, ago and has just ended, so a report settles it
  // at once.
  for (int id = 1; id <= 40; id++)
    events += (id > 1 ? "," : "") + (R"({"type": "CrownClashCvC", "start": -259200, "end": 0, "expire": 600, "id": )" +
                                     std::to_string(id) + R"(, "data": {"economy": {"coins": {"base_reward": 10,
                                         "crown_threshold_rewards": {"60": 50, "30": 25, "200": 900}}}}})");
  // The unnamed stream is closed at the end of this statement, so the file is complete before the
  // player joins.
  std::ofstream(folder.path / "settings.json") << R"({"club": 1, "events": [)" + events + "]}";
  Join(ann);
  // The same 40 matches are reported twice: lost with 20 pears, they turn into wins with 600. A
  // win pays the 50 of threshold 60, neither adding the base of 10 nor reaching for the 900 of
  // threshold 200.
  for (auto& [pears, coins] : {std::pair{20, 0}, {600, 50}})
    for (int id = 1; id <= 40; id++) {
      Json data = Ask(ann, "PUT", "/api/game_events/" + std::to_string(id),
                      R"({"crowns": )" + std::to_string(pears) + "}")["data"];
      // The fallback of -1 keeps a missing reward from passing as the 0 of a lost match.
      EXPECT_EQ(data["reward"]["reward"]["coins"].AsInt(-1), coins) << data.Write();
    }
}
}  // namespace
