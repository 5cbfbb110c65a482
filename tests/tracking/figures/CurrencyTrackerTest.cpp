/*
 * Spends and wins in two runs against a server that fails at first, and checks that the totals add
 * up until a post is accepted and then begin anew.
 */
#include "tracking/figures/CurrencyTracker.h"

#include "engine/time/DeviceClock.h"
#include "tests/net/GameFixture.h"

namespace {
class CurrencyTrackerTest : public GameFixture {
 protected:
  CurrencyTrackerTest() { DeviceClock::StopAt({2026, 8, 14, 12}); }
  ~CurrencyTrackerTest() override { DeviceClock::Reset(); }

  static void Play(Tracker& tracker, const std::string& event, const char* amount) {
    tracker.AddEvent(event, "Amount");
    Json properties = Json::Object({{"Amount", amount}});
    tracker.Track(event, properties);
  }

  bool isDown = true;
  std::string told;
  FakeServer server{[this](const httplib::Request& request, httplib::Response& response) {
    response.set_content("{}", "application/json");
    if (request.path != "/api/events") return;
    Json body;
    Json::Parse(request.body, body);
    if (isDown) response.status = 500;
    if (!isDown) told += body["data"].Write() + body["weighted_data"].Write() + "\n";
  }};
};

TEST_F(CurrencyTrackerTest, TotalsStayUntilTheServerHasThem) {
  Begin(server.url);
  {
    // Its scope is the first run; what it has counted must outlive the object.
    CurrencyTracker tracker;
    Play(tracker, "Spin Spend", "10");
    Play(tracker, "Spin Win", "5");
    Play(tracker, "Spin Win", "20");
  }
  CurrencyTracker tracker;  // the next run
  DeviceClock::Shift(TimeSpan::FromMinutes(4));
  Play(tracker, "Spin Spend", "10");
  Pass(0.1f);
  isDown = false;
  Play(tracker, "Spin Win", "15");
  Pass(0.1f);
  // The failed post has cost nothing: this one carries both runs, 10 + 10 spent and 5 + 20 + 15
  // won.
  EXPECT_EQ(told, R"({"Spin Spend":20,"Spin Win":40}{"Weighted Spin RTP":{"f_amount":1.5,"weight":1}})"
                  "\n");
  DeviceClock::Shift(TimeSpan::FromMinutes(4));
  Play(tracker, "Spin Win", "1");
  Pass(0.1f);
  // Sixteen characters of the second line reach just past its first object: the win of 1 stands
  // alone, so the 40 already sent were dropped.
  EXPECT_EQ(told.substr(told.find('\n') + 1, 16), R"({"Spin Win":1}{")");
}
}  // namespace
