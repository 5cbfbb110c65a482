#include "core/app/App.h"
#include "net/ServerHandler.h"
#include "player/Player.h"
#include "player/Synced.h"
#include "social/accounts/FacebookPlugin.h"
#include "social/leagues/AwaitedPrize.h"
#include "social/leagues/LeaguesManager.h"
#include "tests/net/GameFixture.h"

namespace {
// Data as the game kept them before rewards had names, and a server that tells all of these rewards again.
class EarlierDataTest : public GameFixture {
 protected:
  EarlierDataTest() {
    Store::Open(folder.path / "device");
    Store::SetInt("player_client_created", 1);
    Store::SetInt("player_level", 120);
    Store::SetText("player_credits", "500");
    Store::SetText("player_id", "1");
    Store::SetText("player_online_fb_id", "ann");
    Store::SetText("Coined_FriendIDs", "7:40");
    Store::SetTexts("awards_received", {"spring", "summer"});
    Store::SetInt("cc_collected", 1003);
    Store::SetText("mystery_gift_received", "True");
    Store::SetText("WordLadder", R"({"rank": 2, "checkpoint": 25, "cps_reached": 1})");
    Store::SetInt("league_season", 2954);
    Store::SetInt("league_reward_day", 20680);
  }
  void Start() {
    Store::Flush();
    Begin(server.url);
    LeaguesManager::Instance()->ResetRefreshTime();
    Pass(3);
  }

  FakeServer server{[](const httplib::Request& request, httplib::Response& response) {
    response.set_content(request.path.starts_with("/api/league") ? R"({"success": true,
      "myself": {"id": 7, "name": "Ann", "guild_id": 5}, "guild": {"id": 5, "name": "Moths"},
      "season_rewards": {"season": 2954, "reward": 40, "last_tier": 15, "last_rank": 1}, "reward": 15, "reward_day": 20680})"
                                                                 : R"({"success": true, "meta": {"versions": {}}})",
                         "application/json");
  }};
};

TEST_F(EarlierDataTest, WhatWasCollectedIsNotPaidAgainAndOtherDevicesHearOfIt) {
  Store::SetInt("league_unpaid", 0);
  Store::SetInt("league_daily_reward", 0);
  Store::SetText("league_result", "");
  Start();
  EXPECT_FALSE(LeaguesDataController::ResultToShow());
  EXPECT_EQ(LeaguesDataController::DailyRewardAmount(), 0);
  EXPECT_FALSE(FacebookPlugin::IsFirstConnection());
  EXPECT_EQ(App::Player().Credits(), 500);

  const Json record = App::Player().Encode();
  for (const char* had : {"league_season", "league_reward_day", "club_clash 1003", "friend 7", "friend 40",
                          "gift spring", "gift summer", "mystery_gift", "connected", "fair WordLadder\":2000025"})
    EXPECT_NE(record["synced"].AsText().find(had), std::string::npos) << had;
  EXPECT_NE(record["paid"].AsText().find("league_season 2954"), std::string::npos);
}

TEST_F(EarlierDataTest, WhatStillWaitsIsPaidOnce) {
  Store::SetInt("league_unpaid", 65);  // of two weeks
  Store::SetInt("league_daily_reward", 30);
  Store::SetText("league_result", R"({"last_rank": 2})");
  Store::SetText("awards_available", R"([{"id": "2026-08-14_5-1", "kind": "credits", "amount": 100}])");
  Start();
  ASSERT_TRUE(LeaguesDataController::ResultToShow());
  EXPECT_EQ(LeaguesDataController::CollectSeasonReward(), 65);
  EXPECT_EQ(LeaguesDataController::CollectDailyReward(), 30);
  ASSERT_EQ(ServerHandler::Awards().size(), 1);
  EXPECT_EQ(Synced("gift spring"), 1);
  EXPECT_FALSE(Synced("gift summer").IsKnown());
  ServerHandler::Instance()->CashOutAward(ServerHandler::Awards()[0].id);
  EXPECT_EQ(Synced("gift summer"), 1);
  EXPECT_EQ(App::Player().Credits(), 695);

  Store::Delete("synced_begun");  // as if the first start had died half-way
  Start();
  EXPECT_FALSE(LeaguesDataController::ResultToShow());
  EXPECT_EQ(LeaguesDataController::DailyRewardAmount(), 0);
  EXPECT_EQ(App::Player().Credits(), 695);
}

// The number alone may have come with the record of another device, where the coins still wait.
TEST_F(EarlierDataTest, APrizeThatOnlyThisDeviceKnowsOutlivesALaterOneThatWasCollectedElsewhere) {
  Start();
  const AwaitedPrize prize("prize");
  prize.Hear(10, 20);
  prize.Hear(11, 5);
  Synced::TakeAll(Json::Object({{"synced", R"({"prize": 11, "prize 11": 11})"}}), true);
  EXPECT_EQ(prize.Amount(), 20);
  EXPECT_FALSE(prize.Hear(11, 5));
  prize.Collect([](int) {});
  EXPECT_FALSE(prize.IsWaiting());
}

TEST_F(EarlierDataTest, WhatOnlyAnotherDeviceHasHeardStaysThere) {
  Start();
  EXPECT_FALSE(LeaguesDataController::ResultToShow());
  EXPECT_FALSE(Synced("league_season").IsKnown());
}
}  // namespace
