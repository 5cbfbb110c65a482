/*
 * Checks that the game reports its requests in groups of five with private values blanked, and
 * that the pinger notices a lost connection. The fixture's server collects what is sent to
 * /requests and answers 503 to everything once online is false. It works on threads of its own, so
 * reports are read only after Frames has waited for the answers.
 */
#include "net/ServerRequestTracker.h"

#include "core/app/App.h"
#include "engine/app/Application.h"
#include "net/NetworkConnectivityPinger.h"
#include "tests/net/GameFixture.h"

namespace {
class ServerRequestTrackerTest : public GameFixture {
 protected:
  std::vector<Json> reports;
  bool online = true;
  // Stands below reports and online, which its handler uses: they are made before it and outlive
  // it.
  FakeServer server{[this](const httplib::Request& request, httplib::Response& response) {
    if (request.path == "/requests") {
      reports.emplace_back();
      Json::Parse(request.body, reports.back());
    }
    response.status = online ? 200 : 503;
    response.set_content(R"({"success": true, "meta": {"versions": {}}})", "application/json");
  }};
};

TEST_F(ServerRequestTrackerTest, FiveRequestsMakeAReportWithoutSecrets) {
  Begin(server.url);
  JsonApiRequester& requester = App::ApiRequester();
  // Used both inside an object and inside a list, so the blanking has to go down into nested
  // values.
  Json secret = Json::Object({{"email", "ann@example.com"}, {"code", "12345"}, {"kept", 7}});
  requester.DoPut("/a", Json::Object({{"user", secret}, {"list", Json::Array({secret})}}));
  requester.DoGet("/b", {}, {.parameters = Json::Object({{"c", 1}, {"email", "ann@example.com"}})});
  FakeServer::Frames(5);
  // The game has its own requests at the start, so these may come with the second report.
  for (int i = 0; i < 15 && reports.size() < 2; i++) {
    requester.DoDelete("/d", {});
    FakeServer::Frames(5);
  }
  ASSERT_EQ(reports.size(), 2);
  std::string told;
  for (const Json& report : reports) {
    EXPECT_EQ(report["events"].Count(), 5);
    // The filler requests and the game's own calls vary in number, so they are left out of the
    // comparison.
    for (const Json& event : report["events"].Items())
      if (event["url"] != server.url + "/d" && event["url"].AsText().find("/api/") == std::string::npos)
        told += event["method"].AsText() + event["url"].AsText().substr(server.url.size()) + event["params"].AsText();
  }
  // The keys stay and only their values are emptied. The 1 of the query is reported as text.
  EXPECT_EQ(told, R"(PUT/a{"user":{"email":"","code":"","kept":7},"list":[{"email":"","code":"","kept":7}]})"
                  R"(GET/b{"c":"1","email":""})");

  requester.DoDelete("/d", {});
  FakeServer::Frames(5);
  // Pausing is what puts the unfinished group into the store.
  Application::SetPaused(true);
  Application::SetPaused(false);
  EXPECT_NE(Store::GetText("request_events_key").find("/d"), std::string::npos);  // it waits for the next four
}

TEST_F(ServerRequestTrackerTest, ThePingerTellsWhetherThereIsAConnection) {
  Begin(server.url);
  EXPECT_TRUE(NetworkConnectivityPinger::Connected());
  online = false;
  // After 30 seconds of failures the connection still counts as there, and after 61 it no longer
  // does.
  FakeServer::Frames(30 * 60);
  EXPECT_TRUE(NetworkConnectivityPinger::Connected());
  FakeServer::Frames(31 * 60);
  EXPECT_FALSE(NetworkConnectivityPinger::Connected());
}
}  // namespace
