/*
 * Checks the leagues: weekly races of fifteen clubs in each of fifteen tiers, joining and founding
 * clubs, their chat, coins and prizes, and who may do what. Every request carries its own time, so
 * a test can jump by seconds or by weeks without waiting. Users have to be entered before they
 * act, and what they do is then read back through the same addresses, or from the tables where
 * rows are counted or damaged on purpose. A season turns on Monday at 00:00 UTC, 60 hours after
 * the Friday on which most steps take place.
 */
#include <fstream>
#include <map>

#include "server/clubs/Crowd.h"
#include "tests/server/ServerFixture.h"

namespace {
// Friday, 14 August 2026, 12:00 UTC
constexpr double friday = 1786708800, hour = 3600, monday = friday + 60 * hour;

// The server used here has a state folder of its own, apart from the fixture's, so a device has to
// be entered with Enter before it takes part. Refusals come back as JSON too, and tests read
// "errors" or "success" from the reply.
class LeagueTest : public ServerFixture {
 protected:
  // The server's own clock stands where the test says.
  Json At(double time, Device& device, const std::string& method, const std::string& path,
          const std::string& body = {}) {
    // The title in X-User-Agent decides whose leagues are meant. std::to_string keeps six
    // decimals, so the tenths of a second in the chat test get through.
    HttpRequest request{.method = method,
                        .url = clocked.Url() + "/api/league/" + path,
                        .headers = {{"X-User-Agent", device.title}, {"X-Clock", std::to_string(time)}}};
    if (!body.empty()) request.Json(body);
    Json reply;
    device.client.Send(request, [&](const HttpAnswer& answer) { Json::Parse(answer.body, reply); });
    HttpClient::Wait();
    HttpClient::Deliver();
    return reply;
  }
  void Enter(Device& device) {
    HttpRequest request{
        .method = "POST", .url = clocked.Url() + "/api/users", .headers = {{"X-User-Agent", device.title}}};
    request.Json(R"({"device": ")" + device.id + R"("})");
    device.client.Send(request, [](const HttpAnswer&) {});
    // The answer itself doesn't matter, but the user has to exist before the next request is sent.
    HttpClient::Wait();
    HttpClient::Deliver();
  }
  GameServer clocked{
      {.folder = folder.path / "clocked", .settings = folder.path / "settings.json", .followsClock = true}};
};

TEST_F(LeagueTest, AWeekIsARaceInWhichEachClubHasWhatItsMembersBring) {
  Enter(ann);
  std::map<int64_t, int> before, firstPlaces, lastPlaces;
  // The Monday a week earlier, so that 56 looks, three hours apart, cover one season from its
  // start to hour 165.
  const double begin = monday - 7 * 24 * hour;
  for (int passed = 0; passed < 168; passed += 3) {
    Json race = At(begin + passed * hour, ann, "GET", "clubs//ranks/?tier=11")["guilds"];
    ASSERT_EQ(race.Count(), 15u);
    // Higher than any score expected here, so the first club passes; from then on each club may
    // have at most the points of the one above it.
    int above = 1'000'000;
    for (const Json& club : race.Items()) {
      int64_t id = club["id"].AsInteger();
      int points = club["points"].AsInt();
      EXPECT_GE(points, before[id]) << "after " << passed << " hours";
      EXPECT_LE(points, above);
      // Remembers the score twice: for the next club in this list, and for the same club three
      // hours later.
      above = before[id] = points;
      (passed < 90 ? firstPlaces : lastPlaces)[id] = club["rank"].AsInt();
      // One look in the middle of the week is enough to compare each club's points and size with
      // its list of members.
      if (passed == 99) {
        int sum = 0;
        Json whole = At(begin + passed * hour, ann, "GET", "clubs/" + std::to_string(id));
        for (const Json& member : whole["memberships"].Items()) sum += member["points"].AsInt();
        EXPECT_EQ(sum, points);
        EXPECT_EQ(whole["memberships"].Count(), static_cast<size_t>(club["member_count"].AsInt()));
      }
    }
  }
  // Each look overwrites the ranks, so these are the places at hour 87 and at hour 165. Were they
  // equal, the race would have been decided by the middle of the week.
  EXPECT_NE(firstPlaces, lastPlaces);
  // One second before the season turns, when the points are as high as they get.
  Json end = At(monday - 1, ann, "GET", "clubs//ranks/?tier=11")["guilds"];
  EXPECT_LE(end[0]["points"].AsInt(), 4900);
  EXPECT_GE(end[14]["points"].AsInt(), 2100);
}

TEST_F(LeagueTest, TheWeeksPrizeComesUntilTheNextOneAndTheClubRises) {
  Enter(ann);
  Json race = At(friday, ann, "GET", "clubs//ranks/?tier=15")["guilds"];
  int at = 0;
  // Looks for the first club that takes anybody at once: with a free place, not private and
  // without a VIP requirement. The tier has to contain one, as nothing else ends the loop.
  while (race[at]["member_count"] == race[at]["max_members"] || race[at]["private"].AsBool() ||
         race[at]["vip_req"].AsInt() > 0)
    at++;
  std::string club = "clubs/" + race[at]["id"].ToText();
  Json joined = At(friday, ann, "POST", club + "/join/", "{}");
  EXPECT_EQ(joined["myself"]["guild_id"], race[at]["id"]);
  // From Friday noon to Monday midnight, in seconds: 216000.
  EXPECT_EQ(At(friday, ann, "GET", "clubs/")["season_remaining"].AsInt(), 60 * 3600);
  EXPECT_EQ(At(friday, ann, "POST", club + "/points/", R"({"points": 9000})")["myself"]["points"].AsInt(), 9000);

  // Asked twice because the prize must not be used up by the first look. Rising means a smaller
  // number, from tier 15 to 14, and the 9000 points move to last_season_lp while the new week
  // starts at 0.
  for (int times = 0; times < 2; times++) {
    Json later = At(monday + 60, ann, "GET", "clubs/");
    EXPECT_EQ(later["season_rewards"]["reward"].AsInt(), 120);
    EXPECT_TRUE(later["season_rewards"]["promoted"].AsBool());
    EXPECT_EQ(later["season_ranks"][0]["id"], race[at]["id"]);
    EXPECT_EQ(later["guild"]["tier"].AsInt(), 14);
    EXPECT_EQ(later["myself"]["points"].AsInt(), 0);
    EXPECT_EQ(later["myself"]["last_season_lp"].AsInt(), 9000);
  }
  // Many weeks later every tier still has its fifteen clubs.
  for (int tier = 1; tier <= 15; tier++)
    EXPECT_EQ(At(monday + 2400 * hour, ann, "GET", "clubs//ranks/?tier=" + std::to_string(tier))["guilds"].Count(),
              15u);
}

TEST_F(LeagueTest, NobodyActsForSomebodyElse) {
  Enter(ann);
  Enter(bob);
  Json ofAnn =
      At(friday, ann, "POST", "clubs/", R"({"guild": {"name": "Ann's | club:", "vip_req": 7, "tier": 1, "id": 5}})");
  EXPECT_EQ(ofAnn["guild"]["name"].AsText(), "Ann's  club");  // what the game's chat reads as something else is gone
  // The founder asked for tier 1 and a VIP requirement of 7; neither is taken from the request.
  EXPECT_EQ(ofAnn["guild"]["tier"].AsInt(), 15);
  EXPECT_EQ(ofAnn["guild"]["vip_req"].AsInt(), 0);
  EXPECT_TRUE(ofAnn["myself"]["leader"].AsBool());
  std::string club = "clubs/" + ofAnn["guild"]["id"].ToText(), id = ofAnn["myself"]["id"].ToText();
  // Put into Bob's requests to claim that they come from Ann's membership.
  const std::string asAnn = R"("membership_id": )" + id;
  struct {
    const char* method;
    std::string path, body;
  } tries[] = {{"POST", club + "/points/", R"({"points": 5})"},
               {"POST", club + "/points/", R"({"points": 5, )" + asAnn + "}"},
               {"POST", club + "/coins/", R"({"coins": "50", )" + asAnn + "}"},
               {"POST", club + "/points_multiplier/", R"({"multiplier": "0.5"})"},
               {"POST", club + "/chat/", R"({"message": "I'm Ann", )" + asAnn + "}"},
               {"PUT", club, R"({"guild": {"name": "Bob's"}, )" + asAnn + "}"},
               {"DELETE", club + "/members/?membership_id=" + id + "&membership_id_to_remove=" + id, ""},
               {"POST", club + "/co_leaders/", R"({"co_leader_membership_id": )" + id + "}"},
               {"PUT", "memberships/" + id, R"({"name": "Bob was here"})"},
               {"PUT", "resets/" + id, "{}"}};
  // The first round has Bob as a stranger, the second as a member of the club. A member may add
  // points and raise the multiplier in his own name, so those two tries are left out of the second
  // round; the other eight stay forbidden.
  for (bool isMember : {false, true}) {
    for (auto& [method, path, body] : tries)
      if (!isMember || path.find("points") == std::string::npos || body.find("membership") != std::string::npos)
        EXPECT_EQ(At(friday, bob, method, path, body)["errors"][0].AsText(), "Forbidden") << method << " " << path;
    // Bob has to be in the club for the second round, and later to take over from Ann.
    At(friday, bob, "POST", club + "/join/", "{}");
  }
  // The amounts just outside the range, and one that is no number. 10000 is still taken, as the
  // loop further down shows.
  for (const char* points : {"0", "-5", "10001", "\"many\""})
    EXPECT_FALSE(
        At(friday, ann, "POST", club + "/points/", R"({"points": )" + std::string(points) + "}")["success"].AsBool(
            true));
  // Compares the whole membership, so any trace of a refused try would show, not only points.
  EXPECT_EQ(At(friday, ann, "GET", "clubs/")["myself"], ofAnn["myself"]);
  // Nobody wins so many in a day.
  for (int times = 0; times < 10; times++) At(friday, ann, "POST", club + "/points/", R"({"points": 10000})");
  // Ten times 10000 makes 100000, of which 50000 count on the first day. The rest isn't lost: it
  // shows a day later without another report.
  EXPECT_EQ(At(friday, ann, "GET", "clubs/")["myself"]["points"].AsInt(), 50'000);
  EXPECT_EQ(At(friday + 24 * hour, ann, "GET", "clubs/")["myself"]["points"].AsInt(), 100'000);

  // A leader who leaves hands over, and a club without members is no more.
  At(friday, ann, "DELETE", club + "/members/?membership_id_to_remove=" + id);
  // Bob is the only one left, so the lead can pass to nobody else.
  Json ofBob = At(friday, bob, "GET", "clubs/");
  EXPECT_TRUE(ofBob["myself"]["leader"].AsBool());
  At(friday, bob, "DELETE", club + "/members/?membership_id_to_remove=" + ofBob["myself"]["id"].ToText());
  EXPECT_FALSE(At(friday, ann, "GET", club).Has("guild"));
  // The founded club is gone, yet the tier still lists its full number.
  EXPECT_EQ(At(friday, ann, "GET", "clubs//ranks/?tier=15")["guilds"].Count(), 15u);
}

TEST_F(LeagueTest, AFoundedClubGrows) {
  Enter(ann);
  std::string club =
      "clubs/" +
      At(friday, ann, "POST", "clubs/", R"({"guild": {"name": "Ann's", "private": true}})")["guild"]["id"].ToText();
  // 50 and 250 are taken below, but 51 isn't: gifts come in fixed sizes.
  EXPECT_FALSE(At(friday, ann, "POST", club + "/coins/", R"({"coins": "51"})")["success"].AsBool(true));
  double day = friday;
  // These four gifts add up to 800, which is still level 1. The fifth makes 1050 and brings level
  // 2, so the step lies somewhere between.
  for (const char* coins : {"250", "250", "250", "50"}) {
    Json given = At(day, ann, "POST", club + "/coins/", R"({"coins": ")" + std::string(coins) + "\"}");
    EXPECT_EQ(given["guild"]["level"].AsInt(), 1);
    EXPECT_EQ(given["myself"]["contributed_at"].AsDouble(), day);
    // An hour too early: the next gift is taken only 24 hours after the last.
    EXPECT_FALSE(At(day + 23 * hour, ann, "POST", club + "/coins/", R"({"coins": "50"})")["success"].AsBool(true));
    day += 24 * hour;
  }
  Json grown = At(day, ann, "POST", club + "/coins/", R"({"coins": "250"})")["guild"];
  EXPECT_EQ(grown["level"].AsInt(), 2);
  EXPECT_EQ(grown["max_members"].AsInt(), 15);
  EXPECT_EQ(grown["coins"].AsText(), "1050");

  // Each day somebody would like to join.
  Json asking = At(day, ann, "GET", club)["invites"];
  // Four days have passed since the founding, so four are asking. Accepting one adds a member and
  // takes it off the list, rejecting only takes it off.
  EXPECT_EQ(asking.Count(), 4u);
  Json let = At(day, ann, "POST", "invites/" + asking[0]["id"].ToText() + "/accept/", "{}");
  EXPECT_EQ(let["guild"]["member_count"].AsInt(), 2);
  EXPECT_EQ(let["invites"].Count(), 3u);
  EXPECT_EQ(At(day, ann, "POST", "invites/" + asking[1]["id"].ToText() + "/reject/", "{}")["invites"].Count(), 2u);

  for (const char* step : {"0.3", "-1", "998.5"})
    EXPECT_FALSE(
        At(day, ann, "POST", club + "/points_multiplier/", R"({"multiplier": ")" + std::string(step) + "\"}")["success"]
            .AsBool(true));
  // Whoever hasn't heard the answer asks again.
  for (int times = 0; times < 2; times++) {
    // The same "request" marks a repetition. Without it the second turn would raise the multiplier
    // from 1.5 to 2 and put the line into the chat twice.
    const std::string step = R"({"multiplier": "0.5", "request": "a"})";
    EXPECT_EQ(At(day, ann, "POST", club + "/points_multiplier/", step)["points_multiplier"].AsText(), "1.5");
    const Json chat = At(day, ann, "POST", club + "/chat/", R"({"message": "La", "request": "b"})")["chat"];
    EXPECT_EQ(std::ranges::count_if(chat.Items(), [](const Json& each) { return each.AsText().ends_with(":La"); }), 1);
  }
  // The raise holds for its season only; seven days later it is back at 1.
  EXPECT_EQ(At(day + 7 * 24 * hour, ann, "GET", "clubs/")["guild"]["points_multiplier"].AsText(), "1");
}

TEST_F(LeagueTest, RequestsToJoinAreAnsweredAfterAWhile) {
  Enter(ann);
  Json found;
  // Tries the tiers from 15 down to 11 and stops after the first with a private club that has room
  // and no VIP requirement. If a tier has several, the last one is used.
  for (int tier = 15; tier > 10 && found.IsNull(); tier--) {
    const Json race = At(friday, ann, "GET", "clubs//ranks/?tier=" + std::to_string(tier))["guilds"];
    for (const Json& club : race.Items())
      if (club["private"].AsBool() && club["vip_req"].AsInt() == 0 &&
          club["member_count"].AsInt() < club["max_members"].AsInt())
        found = club;
  }
  std::string id = found["id"].ToText();
  EXPECT_EQ(At(friday, ann, "POST", "clubs/" + id + "/join/", "{}")["errors"][0].AsText(), "Private club");
  // A private club can't be joined directly, so the wish waits as "pending" and names the club.
  EXPECT_EQ(At(friday, ann, "POST", "invites/", R"({"guild_id": )" + id + "}")["myself"]["pending"].ToText(), id);
  // After 110 seconds there is no answer yet, and -1 stands for no club. By 610 seconds Ann has
  // been let in.
  EXPECT_EQ(At(friday + 110, ann, "GET", "clubs/")["myself"]["guild_id"].AsInt(), -1);
  EXPECT_EQ(At(friday + 610, ann, "GET", "clubs/")["myself"]["guild_id"].ToText(), id);
}

TEST_F(LeagueTest, SomebodyAnswersNowAndThenAndHonestly) {
  Enter(ann);
  Json open = At(friday, ann, "GET", "clubs/open/")["guilds"];
  std::string chat = "clubs/" + open[0]["id"].ToText() + "/chat/";
  At(friday, ann, "POST", "clubs/" + open[0]["id"].ToText() + "/join/", "{}");
  auto say = [&](double time, const char* text) {
    return At(friday + time, ann, "POST", chat, R"({"message": ")" + std::string(text) + "\"}")["chat"];
  };
  auto lines = [&](double time) { return At(friday + time, ann, "GET", chat)["chat"].Count(); };
  // Counted after joining and before Ann speaks, so later counts show only what her lines add.
  const size_t before = lines(300);
  // In the JSON text this ends in an escaped line break. Both the break and the bar are removed,
  // which leaves two spaces in the middle.
  Json said = say(301, "Good news | everybody\\n");
  EXPECT_EQ(said[said.Count() - 1].AsText(), "Player:Good news  everybody");
  say(302, "Is it cold there?");
  say(303, "Hello?");
  EXPECT_EQ(lines(304), before + 3);
  EXPECT_EQ(lines(400), before + 4);  // one answer to all of them
  say(401, "Are you real people?");
  Json told = At(friday + 500, ann, "GET", chat)["chat"];
  // Since the count of before + 4, her question and one answer to it have been added.
  EXPECT_EQ(told.Count(), before + 6);
  const std::string truth = told[told.Count() - 1].AsText();
  EXPECT_TRUE(truth.find("game") != std::string::npos) << truth;
}

// Each of these once stopped the leagues for everybody, or took a club from its members.
TEST_F(LeagueTest, NobodyBreaksTheClubsOfOthers) {
  Device eve{"an-00000000000000ee"};
  for (Device* each : {&ann, &bob, &eve}) Enter(*each);
  // Founds a private club and returns its path, such as "clubs/" followed by the id, for use in
  // later requests.
  auto found = [&](Device& device, const std::string& name) {
    return "clubs/" + At(friday, device, "POST", "clubs/",
                         R"({"guild": {"name": ")" + name + R"(", "private": true}})")["guild"]["id"]
                          .ToText();
  };
  const std::string club = found(ann, "Ann's");
  const Json before = At(friday, ann, "GET", "clubs/");

  eve.title = "Askerlane";
  EXPECT_EQ(found(eve, "Eve's"), club);  // each title numbers its own
  eve.title = "Quillora";
  // With Ann's title the same path means Ann's club, to which Eve doesn't belong, so she can
  // neither read nor change it.
  for (const char* method : {"GET", "PUT"})
    EXPECT_FALSE(At(friday, eve, method, club, R"({"guild": {"name": "Eve's"}})")["success"].AsBool(true));
  EXPECT_EQ(At(friday, ann, "GET", "clubs/"), before);

  // More points than any number holds, as in data from before there was a limit.
  clocked.database.Run("UPDATE league_member SET points = 2147483647 WHERE title = 'Quillora'");
  clocked.database.Run("UPDATE league_club SET multiplier = '999', raised = ? WHERE title = 'Quillora' AND founded > 0",
                       {Crowd::Moment::At(friday).season});
  // Looks during the week, two days on, at its turn and a week later, since old points are also
  // used when a season is closed.
  for (double time : {friday, friday + 2 * 24 * hour, monday, monday + 7 * 24 * hour})
    EXPECT_EQ(At(time, bob, "GET", "clubs//ranks/?tier=15")["guilds"].Count(), 15u);

  // Who leads a club and is let into another one hands it over.
  const double later = monday + 7 * 24 * hour;
  const std::string second = found(bob, "Bob's");
  // A new id makes Eve a new user, without the club she founded before.
  eve.id = "an-00000000000000ff";
  Enter(eve);
  // Cuts off the six characters of "clubs/" and leaves the id. Eve has to be let in before Ann
  // goes, or Ann's club would be left without members and disappear.
  At(later, eve, "POST", "invites/", R"({"guild_id": )" + club.substr(6) + "}");
  At(later, ann, "POST", "invites/" + At(later, eve, "GET", "clubs/")["myself"]["id"].ToText() + "/accept/", "{}");
  At(later, ann, "POST", "invites/", R"({"guild_id": )" + second.substr(6) + "}");
  // An invite can be accepted by the membership id of the one who asks, here Ann's.
  At(later, bob, "POST", "invites/" + before["myself"]["id"].ToText() + "/accept/", "{}");
  EXPECT_EQ(At(later, ann, "GET", "clubs/")["guild"]["name"].AsText(), "Bob's");
  EXPECT_TRUE(At(later, eve, "GET", "clubs/")["myself"]["leader"].AsBool());
}

TEST_F(LeagueTest, AClubKeepsItsLevelWhateverItsLeague) {
  Enter(ann);
  std::map<int64_t, int> levels;
  // Six weeks in all fifteen tiers, so that clubs which rise or fall are met again in another
  // tier.
  for (int week = 0; week < 6; week++)
    for (int tier = 1; tier <= 15; tier++) {
      const Json race = At(monday + week * 168 * hour, ann, "GET", "clubs//ranks/?tier=" + std::to_string(tier));
      for (const Json& club : race["guilds"].Items()) {
        // Kept by club id and not by tier; a club seen for the first time starts from 0.
        int& level = levels[club["id"].AsInteger()];
        EXPECT_GE(club["level"].AsInt(), level) << club.Write();
        level = club["level"].AsInt();
        EXPECT_LE(club["member_count"].AsInt(), club["max_members"].AsInt());
      }
    }
}

TEST_F(LeagueTest, WhatPlayersLeaveBehindStaysSmall) {
  Enter(ann);
  Enter(bob);
  auto rows = [&](const std::string& table) {
    // The name of a table can't be a bound parameter in SQL, so it is put into the text.
    return clocked.database.Find(("SELECT count(*) AS count FROM " + table).c_str())["count"].AsInt();
  };
  std::string club;
  for (int times = 0; times < 30; times++)
    club = "clubs/" + At(friday, ann, "POST", "clubs/",
                         R"({"guild": {"name": "Ann's )" + std::to_string(times) + "\"}}")["guild"]["id"]
                          .ToText();
  // Each founding takes Ann out of the club before, which is then empty. If such clubs and their
  // chat lines stayed, thirty foundings alone would exceed both limits.
  EXPECT_LT(rows("league_club"), 20);
  EXPECT_LT(rows("league_line"), 10);

  At(friday, bob, "POST", club + "/join/", "{}");
  int heard = 0;
  // A hundred lines within ten seconds, at 0.0 to 9.9. The flag adds 1 for each line that was
  // taken, and only ten are.
  for (int line = 0; line < 100; line++)
    heard += At(friday + line / 10.0, bob, "POST", club + "/chat/", R"({"message": "La"})")["success"].AsBool(true);
  EXPECT_EQ(heard, 10);
  // Now one line a second, a minute later, so that the table would go on growing if old lines
  // weren't removed.
  for (int line = 0; line < 110; line++) At(friday + 60 + line, bob, "POST", club + "/chat/", R"({"message": "La"})");
  EXPECT_LE(rows("league_line"), 200);

  // Both are called "Player", but each knows whose lines these are.
  const Json chat = At(friday + 300, ann, "GET", club + "/chat/");
  EXPECT_EQ(chat["chat"].Count(), 100u);
  // "speakers" runs parallel to "chat" and holds membership ids; 99 is the last of the hundred
  // lines, and Bob spoke last.
  EXPECT_EQ(chat["speakers"][99], At(friday, bob, "GET", "clubs/")["myself"]["id"]);
}
}  // namespace
