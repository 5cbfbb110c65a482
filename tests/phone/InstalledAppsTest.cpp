#include "net/ServerHandler.h"
#include "phone/InstalledAppsPlugin.h"
#include "tests/net/GameFixture.h"

namespace {
class InstalledAppsTest : public GameFixture {};

TEST_F(InstalledAppsTest, TheListIsAskedForUntilItArrivesAndThenKept) {
  int asked = 0;
  FakeServer server([&](const httplib::Request& request, httplib::Response& response) {
    std::string games = R"([{"name": "Timbrelle", "package_name": " com.test.t "}, 7, {"name": "?"}])";
    if (request.path != "/api/network_games")
      response.set_content(R"({"meta": {"versions": {}}})", "application/json");
    else if (++asked > 1)
      response.set_content(R"({"success": true, "network_games": )" + games + "}", "application/json");
  });
  Begin(server.url);
  for (int i = 0; i < 4; i++) {
    ServerHandler::Instance()->RequestDataFlush();
    FakeServer::Frames(10);
  }
  EXPECT_EQ(asked, 2);
  Begin("");
  auto& games = InstalledAppsPlugin::Instance()->PackagesToCheck();
  ASSERT_EQ(games.size(), 1);
  EXPECT_EQ(games[0].packageName, "com.test.t");
}
}  // namespace
