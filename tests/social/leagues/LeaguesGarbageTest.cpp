/*
 * Feeds the leagues with refused, damaged, lost and late answers and checks that windows close and
 * coins stay right. The fake server sends whatever reply holds to the league paths and a fixed
 * user to the others. A test therefore changes reply, calls ResetRefreshTime so that the next
 * refresh is due, and lets time pass. An empty reply plays the lost answer: the request has
 * arrived, but the game learns nothing from it.
 */
#include "core/app/App.h"
#include "engine/values/Random.h"
#include "player/Player.h"
#include "social/leagues/LeaguesManager.h"
#include "social/leagues/LeaguesUIManager.h"
#include "tests/net/GameFixture.h"
#include "ui/windows/WGWindowManager.h"

namespace {
const char* const user = R"({"success": true, "srv_time": 1700000000, "meta": {"versions": {}},
  "user": {"id": "1", "support": "00-00-01", "level": 10, "credits": 500}})";
// A complete answer with a club, used as it is or as the basis for damage. The tests rely on its
// numbers, such as id 7 for the player and 150 coins owed.
const char* const club = R"({"success": true, "rolling": false, "first_rew": true,
  "myself": {"id": 7, "name": "Ann", "level": 10, "llp": 40, "avatar": 3, "guild_id": 5, "points": 40, "leader": true,
    "coins_owed": "150", "contributed_at": 1700000000, "coins": "50", "pending": 0, "golden_currency": 9, "active": true},
  "guild": {"id": 5, "name": "Moths", "avatar": 2, "motto": "Light", "tier": 15, "rank": 1, "max_members": 10,
    "member_count": 2, "points": 70, "points_multiplier": "1.5", "coins": "800", "level": 1},
  "guilds": [{"id": 5, "name": "Moths", "tier": 15, "rank": 1, "points": 70}, {"id": 6, "name": "Owls", "tier": 15, "rank": 2}],
  "memberships": [{"id": 7, "name": "Ann", "points": 40, "guild_id": 5}, {"id": 8, "name": "Bob", "guild_id": 5}],
  "invites": [{"id": 9, "membership": {"id": 9, "name": "Cid"}}], "chat": ["Ann:Hi", "|Bob is here"], "log": ["Ann|came"],
  "economy": {"season_rewards": {"Bronze VI": {"1_2": "120"}}, "requirement_opts": {"definition": [0, 500]}},
  "season_remaining": 90000, "clubs_counts": [1, 2], "refresh_intervals": {"normal": 20, "slow": 40}})";

class LeaguesGarbageTest : public GameFixture {
 protected:
  FakeServer server{[this](const httplib::Request& request, httplib::Response& response) {
    response.set_content(request.path.starts_with("/api/league") ? reply : user, "application/json");
  }};
  std::string reply;
};

TEST_F(LeaguesGarbageTest, NoWindowWaitsForEver) {
  reply = "{}";
  Begin(server.url);
  App::Player().level = 10;
  for (const char* said : {R"({"success": false, "errors": ["Out of order"]})", "{}", "[7]", "oops", ""}) {
    reply = said;
    LeaguesUIManager::Open();
    // Long enough for the loading window to give up; a message must then stand in its place.
    Pass(25);
    EXPECT_FALSE(WGWindowManager::Instance()->ShowingWindow("WGLeaguesLoadingPopup")) << said;
    EXPECT_TRUE(WGWindowManager::Instance()->ShowingWindow("WGMessagePopup")) << said;
    WGWindowManager::Instance()->CloseAllWindows();
    Pass(1);
  }
}

TEST_F(LeaguesGarbageTest, DamagedClubsDoNoHarm) {
  reply = club;
  Begin(server.url);
  App::Player().level = 10;
  Pass(2);
  LeaguesUIManager::Open();
  Pass(5);
  ASSERT_TRUE(LeaguesUIManager::Instance());
  ASSERT_TRUE(LeaguesManager::MyGuild());
  // 70 points × 1.5 = 105, which shows that the intact answer was read before the damage begins.
  EXPECT_EQ(LeaguesManager::MyGuild()->LeaguePointsFinal(), 105);

  const Decimal coins = App::Player().Credits();
  // Wrong types, empty values and numbers beyond their range: 1e999 is too large for a double,
  // 2147483648 is one more than a signed 32-bit integer holds.
  const std::vector<std::string> oddities = {"null",
                                             "-1",
                                             "1e999",
                                             "99999999999999999999",
                                             "[]",
                                             "{}",
                                             "true",
                                             "\"\"",
                                             "0.5",
                                             "\"NaN\"",
                                             "2147483648",
                                             "\"<size=900>\"",
                                             "\"-79228162514264337593543950336\""};
  // A fixed seed makes the same damage in each run, so a failure can be repeated.
  Random chance(7);
  for (int i = 0; i < 150; i++) {
    reply = club;
    for (int changes = chance.Range(1, 5); changes > 0; changes--) {
      size_t colon = reply.find(": ", static_cast<size_t>(chance.Range(0, static_cast<int>(reply.size()))));
      // The value ends at the first comma or bracket, so a list is cut within: "[0, 500]" can
      // become "null, 500]". Broken JSON is thus tested as well as odd values.
      size_t end = reply.find_first_of(",}]", colon);
      // A start behind the last colon finds nothing, and that change is left out.
      if (colon != reply.npos && end != reply.npos)
        reply.replace(colon + 2, end - colon - 2,
                      oddities[static_cast<size_t>(chance.Range(0, static_cast<int>(oddities.size())))]);
    }
    LeaguesManager::Instance()->ResetRefreshTime();
    Pass(1.2f);
    // None of the damage may cost or bring coins; the reply is printed to show which one did.
    EXPECT_EQ(App::Player().Credits(), coins) << reply;
  }
  reply = club;
  LeaguesManager::Instance()->ResetRefreshTime();
  Pass(3);
  ASSERT_TRUE(LeaguesManager::MyGuild());
  EXPECT_EQ(LeaguesManager::MyGuild()->name, "Moths");  // the next good one counts as ever
}

TEST_F(LeaguesGarbageTest, AClubIsPaidOnceAlsoWhenTheGameDiedBeforeTheAnswer) {
  reply = R"({"success": true, "myself": {"id": 7, "name": "Ann", "guild_id": -1, "coins_owed": "30"}})";
  Begin(server.url);
  App::Player().level = 10;
  Pass(2);
  const Decimal coins = App::Player().Credits();
  // The purchase reaches the server, but its answer is lost, so the game can't know yet whether
  // the club exists.
  reply = "";
  LeaguesManager::Instance()->data.PurchaseGuild({.name = "Moths"}, {});
  Pass(2);
  reply = club;
  for (int times = 0; times < 3; times++) {
    LeaguesManager::Instance()->ResetRefreshTime();
    Pass(2);
    // coins_owed has risen from 30 to 150, and that difference of 120 is the price of the club.
    // The same 150 in the next two answers must not be charged again.
    EXPECT_EQ(App::Player().Credits(), coins - 120);
  }
}

TEST_F(LeaguesGarbageTest, AGiftToTheClubIsPaidOnceAlsoWhenItsAnswerGotLost) {
  reply = club;
  Begin(server.url);
  App::Player().level = 10;
  Pass(2);
  const Decimal coins = App::Player().Credits();
  reply = "";
  LeaguesManager::Instance()->data.ContributeCoins(50, {});
  Pass(2);
  // Nothing is taken while the outcome is unknown.
  EXPECT_EQ(App::Player().Credits(), coins);
  reply = club;
  const size_t owed = reply.find("\"150\"");
  ASSERT_NE(owed, reply.npos);
  // From 150 to 200 are the 50 promised; the second 200 adds nothing, and 900 must not take more
  // than those 50.
  for (const char* told : {"\"200\"", "\"200\"", "\"900\""}) {  // the last one is more than the player has agreed to
    // All these texts are five characters long with their quotes, so the position found once stays
    // right.
    reply.replace(owed, 5, told);
    LeaguesManager::Instance()->ResetRefreshTime();
    Pass(2);
    EXPECT_EQ(App::Player().Credits(), coins - 50);
  }
}

TEST_F(LeaguesGarbageTest, WhoseWishToLeaveNeverArrivedHearsOfALaterRemoval) {
  reply = club;
  Begin(server.url);
  App::Player().level = 10;
  Pass(2);
  reply = "";
  // 7 is the player's own id, so this is a wish to leave, and its answer is lost.
  LeaguesManager::Instance()->data.RemoveGuildMember(7, {});
  Pass(2);
  for (const char* told : {club, R"({"success": true, "myself": {"id": 7, "name": "Ann", "guild_id": -1}})"}) {
    // Takes away the status of the round before, so that the final check sees only what the last
    // answer caused.
    LeaguesManager::Instance()->TakeStatusToShow();
    reply = told;
    LeaguesManager::Instance()->ResetRefreshTime();
    Pass(2);
  }
  // The club answer in between showed the player still a member. The wish is void by then, and the
  // later loss of the club counts as a removal.
  EXPECT_EQ(LeaguesManager::Instance()->TakeStatusToShow(), LeaguesManager::GuildStateChange::removed);
}

TEST_F(LeaguesGarbageTest, APrizeStaysWithTheProgressThatWonIt) {
  reply = club;
  // Inserted right behind the opening brace, which keeps the JSON whole.
  reply.insert(1, R"("season_rewards": {"season": 2954, "reward": 120, "last_points_multiplier": "2.5"},)");
  Begin(server.url);
  App::Player().level = 10;
  Pass(2);
  ASSERT_TRUE(LeaguesDataController::ResultToShow());
  EXPECT_EQ(LeaguesDataController::ResultToShow()->multiplier, Decimal(2.5));
  // The prize is gone from the answers before the import is announced; otherwise the next refresh
  // could bring it back.
  reply = club;
  NotificationCenter::PostNotification(nullptr, "OnServerImportResponded");
  Pass(2);
  EXPECT_FALSE(LeaguesDataController::ResultToShow());
  EXPECT_EQ(LeaguesDataController::CollectSeasonReward(), 0);
}
}  // namespace
