#include <fstream>
#include <map>

#include "tests/server/ServerFixture.h"

namespace {
// Friday, 14 August 2026, 12:00 UTC
constexpr double friday = 1786708800, hour = 3600, monday = friday + 60 * hour;

class LeagueTest : public ServerFixture {
 protected:
  // The server's own clock stands where the test says.
  Json At(double time, Device& device, const std::string& method, const std::string& path, const std::string& body = {}) {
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
    HttpRequest request{.method = "POST", .url = clocked.Url() + "/api/users", .headers = {{"X-User-Agent", device.title}}};
    request.Json(R"({"device": ")" + device.id + R"("})");
    device.client.Send(request, [](const HttpAnswer&) {});
    HttpClient::Wait();
    HttpClient::Deliver();
  }
  GameServer clocked{{.folder = folder.path / "clocked", .settings = folder.path / "settings.json", .followsClock = true}};
};

TEST_F(LeagueTest, AWeekIsARaceInWhichEachClubHasWhatItsMembersBring) {
  Enter(ann);
  std::map<int64_t, int> before, firstPlaces, lastPlaces;
  const double begin = monday - 7 * 24 * hour;
  for (int passed = 0; passed < 168; passed += 3) {
    Json race = At(begin + passed * hour, ann, "GET", "clubs//ranks/?tier=11")["guilds"];
    ASSERT_EQ(race.Count(), 15u);
    int above = 1'000'000;
    for (const Json& club : race.Items()) {
      int64_t id = club["id"].AsInteger();
      int points = club["points"].AsInt();
      EXPECT_GE(points, before[id]) << "after " << passed << " hours";
      EXPECT_LE(points, above);
      above = before[id] = points;
      (passed < 90 ? firstPlaces : lastPlaces)[id] = club["rank"].AsInt();
      if (passed == 99) {
        int sum = 0;
        Json whole = At(begin + passed * hour, ann, "GET", "clubs/" + std::to_string(id));
        for (const Json& member : whole["memberships"].Items()) sum += member["points"].AsInt();
        EXPECT_EQ(sum, points);
        EXPECT_EQ(whole["memberships"].Count(), static_cast<size_t>(club["member_count"].AsInt()));
      }
    }
  }
  EXPECT_NE(firstPlaces, lastPlaces);
  Json end = At(monday - 1, ann, "GET", "clubs//ranks/?tier=11")["guilds"];
  EXPECT_LE(end[0]["points"].AsInt(), 4900);
  EXPECT_GE(end[14]["points"].AsInt(), 2100);
}

TEST_F(LeagueTest, TheWeeksPrizeComesUntilTheNextOneAndTheClubRises) {
  Enter(ann);
  Json race = At(friday, ann, "GET", "clubs//ranks/?tier=15")["guilds"];
  int at = 0;
  while (race[at]["member_count"] == race[at]["max_members"]) at++;
  std::string club = "clubs/" + race[at]["id"].ToText();
  Json joined = At(friday, ann, "POST", club + "/join/", "{}");
  EXPECT_EQ(joined["myself"]["guild_id"], race[at]["id"]);
  EXPECT_EQ(At(friday, ann, "GET", "clubs/")["season_remaining"].AsInt(), 60 * 3600);
  EXPECT_EQ(At(friday, ann, "POST", club + "/points/", R"({"points": 9000})")["myself"]["points"].AsInt(), 9000);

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
    EXPECT_EQ(At(monday + 2400 * hour, ann, "GET", "clubs//ranks/?tier=" + std::to_string(tier))["guilds"].Count(), 15u);
}

TEST_F(LeagueTest, NobodyActsForSomebodyElse) {
  Enter(ann);
  Enter(bob);
  Json open = At(friday, ann, "GET", "clubs/open/")["guilds"];
  std::string club = "clubs/" + open[0]["id"].ToText();
  Json ofAnn = At(friday, ann, "POST", club + "/join/", "{}")["myself"];
  std::string id = ofAnn["id"].ToText();
  struct {
    const char* method;
    std::string path, body;
  } tries[] = {{"POST", club + "/points/", R"({"points": 5})"},
               {"POST", club + "/points/", R"({"points": 5, "membership_id": )" + id + "}"},
               {"DELETE", club + "/members/?membership_id=" + id + "&membership_id_to_remove=" + id, ""},
               {"PUT", "memberships/" + id, R"({"name": "Bob was here"})"}};
  for (auto& [method, path, body] : tries)
    EXPECT_EQ(At(friday, bob, method, path, body)["errors"][0].AsText(), "Forbidden") << method << " " << path;
  for (const char* points : {"0", "-5", "10001", "\"many\""})
    EXPECT_FALSE(At(friday, ann, "POST", club + "/points/", R"({"points": )" + std::string(points) + "}")["success"].AsBool(true));
  EXPECT_EQ(At(friday, ann, "GET", "clubs/")["myself"], ofAnn);
}
}  // namespace
