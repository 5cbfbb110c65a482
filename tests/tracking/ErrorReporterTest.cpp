/*
 * Logs errors while a fake server notes how many of them each report holds, and checks how the
 * reports are grouped, when they stop and what sets the stored crash mark.
 */
#include "tracking/ErrorReporter.h"

#include <set>

#include "core/app/App.h"
#include "net/JsonApiRequester.h"
#include "tests/net/GameFixture.h"

namespace {
class ErrorReporterTest : public GameFixture {
 protected:
  using Reports = std::multiset<size_t>;
  Reports reports;  // how many errors each held; they travel side by side
  FakeServer server{[this](const httplib::Request& request, httplib::Response& response) {
    Json body;
    Json::Parse(request.body, body);
    if (request.path == "/api/errors") reports.insert(body["errorLog"].Count());
    response.set_content("{}", "application/json");
  }};
};

TEST_F(ErrorReporterTest, EachErrorIsToldOnceUntilTheServerHasAnsweredAndFiveInAll) {
  Begin(server.url);
  Log::Warning("no fault");
  Pass(0.1f);
  EXPECT_EQ(reports, Reports());
  EXPECT_FALSE(Store::Has("engine_crashed"));
  for (const char* fault : {"one", "two", "one"}) Log::Error(fault);
  Pass(0.1f);
  // The three errors fill two reports, one with a single error and one with two.
  EXPECT_EQ(reports, (Reports{1, 2}));
  EXPECT_EQ(Store::GetInt("engine_crashed"), 1);
  // Two reports have gone already, so three of these five errors still go, one by one, and the
  // rest stay untold.
  for (int i = 0; i < 5; i++) {
    Log::Error("one");
    Pass(0.1f);
  }
  EXPECT_EQ(reports, (Reports{1, 1, 1, 1, 2}));
}

TEST_F(ErrorReporterTest, ALostServerIsNoFaultOfTheGame) {
  Begin("http://127.0.0.1:1");
  App::ApiRequester().DoGet("/api/game_events", {});
  Pass(0.2f);
  EXPECT_FALSE(Store::Has("engine_crashed"));
}
}  // namespace
