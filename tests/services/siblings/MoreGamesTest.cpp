/*
 * Plays 62 days in a row to see how often the popup for other games returns when it is closed
 * without an install. The fake server offers one game, and the device clock is moved on by a day
 * per round.
 */
#include "engine/time/DeviceClock.h"
#include "services/siblings/WGMoreGamesManager.h"
#include "tests/net/GameFixture.h"
#include "ui/windows/WGWindowManager.h"

namespace {
class MoreGamesTest : public GameFixture {
 protected:
  void TearDown() override {
    GameFixture::TearDown();
    DeviceClock::Reset();
  }

  FakeServer server{[](const httplib::Request& request, httplib::Response& response) {
    const char* games = R"({"success": true, "network_games": [{"name": "Timbrelle", "package_name": "com.test.t"}]})";
    response.set_content(request.path == "/api/network_games" ? games : R"({"meta": {"versions": {}}})",
                         "application/json");
  }};
};

TEST_F(MoreGamesTest, WhoeverWantsNoneIsLeftAloneForAMonth) {
  Store::Open(folder.path / "device");
  Store::SetInt("player_level", 20);
  Store::Flush();
  Begin(server.url);
  // Leaves time for the list of games to arrive; the popup has nothing to offer before.
  Pass(1);
  std::string days;
  for (int day = 1; day <= 62; day++) {
    WGMoreGamesManager::ShowPopupDuringBonusCollectFlow();
    Pass(0.5f);
    if (WGWindowManager::Instance()->ShowingWindow("WGMoreGamesPopup")) {
      days += std::to_string(day) + " ";
      WGWindowManager::Instance()->CloseCurrentWindow();
      Pass(1);
    }
    DeviceClock::Shift(TimeSpan::FromSeconds(86400));
  }
  // Thirty days lie between two showings, and 62 days are enough to see that gap twice.
  EXPECT_EQ(days, "1 31 61 ");
}
}  // namespace
