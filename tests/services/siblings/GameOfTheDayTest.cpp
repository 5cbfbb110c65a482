#include "services/siblings/GameOfTheDay.h"

#include "engine/time/DeviceClock.h"
#include "net/ServerHandler.h"
#include "tests/net/GameFixture.h"

namespace {
class GameOfTheDayTest : public GameFixture {
 protected:
  void TearDown() override {
    GameFixture::TearDown();
    DeviceClock::Reset();
  }
  // The days on which a game shows to somebody who looks in once a day and installs none.
  static std::string Days(int from, int to) {
    std::string days;
    for (int day = from; day <= to; day++) {
      if (GameOfTheDay::IsAvailableAndMustShow()) {
        days += std::to_string(day) + " ";
        GameOfTheDay::JustShown();
      }
      DeviceClock::Shift(TimeSpan::FromSeconds(86401));
    }
    return days;
  }

  FakeServer server{[](const httplib::Request& request, httplib::Response& response) {
    const char* games = R"({"success": true, "network_games": [
        {"name": "Timbrelle", "package_name": " com.test.t "}, {"name": "Own", "package_name": "com.brindlecove.quillora"}]})";
    response.set_content(request.path == "/api/network_games" ? games : R"({"meta": {"versions": {}}})",
                         "application/json");
  }};
};

TEST_F(GameOfTheDayTest, RestsAfterSixThatNobodyWanted) {
  Store::Open(folder.path / "device");
  Store::SetInt("player_level", 12);
  Store::Flush();
  Begin(server.url);
  FakeServer::Frames(10);
  EXPECT_EQ(Days(1, 30), "1 2 3 4 5 6 28 29 30 ");
  EXPECT_EQ(GameOfTheDay::Promotion()["name"].AsText(), "Timbrelle");

  // What waited behind another window was not seen, and so not turned down.
  for (int i = 0; i < 10; i++) EXPECT_TRUE(GameOfTheDay::IsAvailableAndMustShow());
  // The clock ran ahead for a while.
  GameOfTheDay::JustShown();
  EXPECT_FALSE(GameOfTheDay::IsAvailableAndMustShow());
  DeviceClock::Shift(TimeSpan::FromHours(-24 * 100));
  EXPECT_TRUE(GameOfTheDay::IsAvailableAndMustShow());
}
}  // namespace
