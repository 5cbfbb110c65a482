/*
 * Checks that a sum reported over a bad network reaches the server complete and without doubles.
 * SetUp starts a game, takes the one event from the fake server's feed and begins a run on it;
 * Wait then gives the sum time to report, with Add(0) as a nudge that changes nothing. The
 * server's own sum is the truth that Total is held against.
 */
#include "events/contests/UnsentSum.h"

#include "events/GameEventsManager.h"
#include "tests/net/GameFixture.h"

namespace {
// The server counts what it gets. Requests may be lost on the way there, and answers on the way back.
class UnsentSumTest : public GameFixture {
 protected:
  enum class Network { Good, LosesRequests, LosesAnswers };

  void SetUp() override {
    Store::Open(folder.path / "device");
    Store::SetInt("player_client_created", 1);
    Store::Flush();
    Store::Close();
    Begin(server.url);
    Pass(21);  // the feed may just have been asked by another test
    GameEventsManager::Instance()->CheckAndRequestServerEvents();
    Pass(0.2f);
    event = GameEventsManager::Instance()->GetGameEvents().at(0);
    pears.BeginRun(event);
  }
  // Time enough for one request.
  void Wait(int times = 1) {
    for (int i = 0; i < times; i++) {
      Pass(21);
      pears.Add(0);
      Pass(0.2f);
    }
  }

  Network network = Network::Good;
  int sum = 100, requests = 0;
  FakeServer server{[this](const httplib::Request& request, httplib::Response& response) {
    response.set_content(R"({"success": false})", "application/json");
    bool isReport = request.path == "/api/game_events/9";
    Json body, entry = Json::Object({{"id", 9}, {"type", "Contest"}});
    // A lost request returns before the sum grows, while a lost answer lets it grow and still says
    // failure. The game sees the same failure both times.
    if (isReport && network == Network::LosesRequests) return;
    if (isReport && Json::Parse(request.body, body)) {
      requests++;
      // The server simply adds what it is told, so an amount sent again after a lost answer would
      // count twice.
      sum += body["pears"].AsInt();
      entry.Set("success", true);
    }
    entry.Set("data", Json::Object({{"total", sum}}));
    if (isReport && network == Network::Good) response.set_content(entry.Write(), "application/json");
    if (request.path == "/api/game_events")
      response.set_content(Json::Object({{"success", true}, {"game_events", Json::Array({entry})}}).Write(),
                           "application/json");
  }};
  std::shared_ptr<GameEventV2> event;
  UnsentSum pears{"test_pears", "pears", "total"};
};

TEST_F(UnsentSumTest, EachPearCountsOnceWhateverTheNetworkLoses) {
  for (Network bad : {Network::LosesRequests, Network::LosesAnswers}) {
    int before = sum;
    network = bad;
    Wait();
    // In the first round the total goes from 100 to 107 and 110 on the device, while the server
    // still has 100 because the requests are lost.
    pears.Add(7);
    Wait();
    pears.Add(3);
    EXPECT_EQ(pears.Total(), before + 10);

    // The game dies, and the next one finds a network.
    UnsentSum later{"test_pears", "pears", "total"};
    network = Network::Good;
    later.BeginRun(event);
    EXPECT_EQ(later.Total(), before + 10);
    later.Add(0);
    Pass(21);
    later.Add(0);
    Pass(0.2f);
    EXPECT_EQ(sum, before + 10);
    EXPECT_EQ(later.Total(), before + 10);
    EXPECT_FALSE(later.IsWaiting());
    // Both objects use the key test_pears, so this picks up what the other one settled before the
    // second round begins at 110.
    pears.BeginRun(event);
  }
}

TEST_F(UnsentSumTest, ManyWordsMakeOneRequest) {
  for (int i = 0; i < 30; i++) {
    pears.Add(1);
    Pass(1);
  }
  Wait();
  // Thirty single pears on top of the first 100, gathered into at most three reports.
  EXPECT_EQ(sum, 130);
  EXPECT_LE(requests, 3);
}
}  // namespace
