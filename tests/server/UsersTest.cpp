#include "tests/server/ServerFixture.h"

namespace {
class UsersTest : public ServerFixture {};

TEST_F(UsersTest, ADeviceHasOnePlayer) {
  Json first = Join(ann);
  EXPECT_EQ(Join(ann)["id"], first["id"]);  // the first answer was lost on its way
  EXPECT_NE(Join(bob)["id"], first["id"]);
  EXPECT_FALSE(first.Has("level"));  // nothing that could take the place of what the device has
}

TEST_F(UsersTest, APlayerIsKnownAgainWhenTheServerHasLostItsState) {
  Join(ann);
  bob.player = "7";  // from before
  EXPECT_EQ(Play(bob, R"({"level": "5"})")["id"], "7");
  EXPECT_EQ(Play(bob, R"({"level": "4"})")["level"], 5);
  EXPECT_EQ(Play(ann, R"({"level": "2"})")["id"], ann.player);
}

TEST_F(UsersTest, TheRecordThatHasSeenMoreWins) {
  struct {
    const char *kept, *sent, *more;
    bool sentWins;
  } cases[] = {
      {R"({"level": "5", "credits": "10"})", R"({"level": "5", "credits": "7"})", "", true},
      {R"({"level": "5"})", R"({"level": "4"})", "", false},
      {R"({"level": "5", "total_purchase": "4.99"})", R"({"level": "9", "total_purchase": "0"})", "", false},
      {R"({"level": "5", "total_purchase": "9.99"})", R"({"level": "5", "total_purchase": "9.98999977"})", "", true},
      {R"({"level": "5"})", R"({"level": "1"})", R"(, "hard_reset": true)", true},
  };
  Join(ann);
  for (auto& [kept, sent, more, sentWins] : cases) {
    Play(ann, kept, R"(, "hard_reset": true)");
    Json winner, answer = Play(ann, sent, more);
    Json::Parse(sentWins ? sent : kept, winner);
    for (auto& [key, value] : winner.Members()) EXPECT_EQ(answer[key].ToText(), value.ToText()) << kept << sent << key;
  }
}

TEST_F(UsersTest, NothingComesBackFromBeforeANewBeginning) {
  const char* old = R"({"level": "5", "credits": "900", "own": "{\"credits\": \"600\"}", "turn": "1"})";
  Join(ann);
  Play(ann, old);
  Play(ann, R"({"level": "1", "credits": "300"})", R"(, "hard_reset": true)");
  Json answer = Play(ann, old);
  EXPECT_EQ(answer["credits"], 300);
  EXPECT_TRUE(answer["override_user_data"].AsBool());
}

TEST_F(UsersTest, SumsStayWithinWhatGamesTake) {
  Join(ann);
  Play(ann, R"({"level": "5", "credits": "2147483000", "own": "{}", "turn": "1"})");
  Json answer = Play(ann, R"({"level": "5", "own": "{\"credits\": \"5000\"}", "turn": "2"})");
  EXPECT_EQ(answer["credits"], 2147483647);
}

TEST_F(UsersTest, OnlyThePlayersOwnDeviceIsHeardAndOnlySense) {
  Join(ann);
  Join(bob);
  std::string own = "/api/users/" + ann.player, device = R"({"device": "an-00000000000000aa")";
  struct {
    std::string method, path, body;
    int status;
  } cases[] = {
      {"PUT", own, device + R"(, "user": {"level": "2", "credits": "12.50"}})", 200},
      {"PUT", "/api/users/" + bob.player, device + R"(, "user": {"level": "2"}})", 403},
      {"PUT", own, R"({"device": "an-00000000000000cc", "user": {"level": "2"}})", 403},
      {"PUT", own, device + "}", 400},
      {"PUT", own, device + R"(, "user": {"level": "0"}})", 400},
      {"PUT", own, device + R"(, "user": {"level": "2", "credits": "-5"}})", 400},
      {"PUT", own, device + R"(, "user": {"level": "2", "credits": "many"}})", 400},
      {"PUT", own, device + R"(, "user": {"level": "2", "nested": {"a": 1}}})", 400},
      {"PUT", own, device, 400},
      {"POST", "/api/users", "[]", 400},
      {"POST", "/api/users", R"({"device": 7})", 400},
      {"POST", "/api/users", R"({"device": ")" + std::string(2'000'000, 'x') + "\"}", 413},
      {"POST", "/api/imports/" + bob.player + "/login", R"({"email": "ann@example.com"})", 403},
      {"GET", "/api/nothing", "", 404},
  };
  for (auto& [method, path, body, status] : cases) {
    Ask(ann, method, path, body);
    EXPECT_EQ(ann.status, status) << method << path << body.substr(0, 100);
  }
  Device stranger{"an-00000000000000cc"};
  Ask(stranger, "POST", "/api/imports/" + ann.player + "/login", R"({"email": "ann@example.com"})");
  EXPECT_EQ(stranger.status, 401);
}

TEST_F(UsersTest, WhatGamesSayOfThemselvesGivesThemNothing) {
  Join(ann);
  Json user = Play(ann, R"({"level": "2", "verified_email": "True", "override_user_data": "True", "troll": "False",
                            "awards": "x", "fb_access_token": "secret", "ab_next_lvl": "7"})");
  EXPECT_EQ(user["verified_email"], false);
  for (const char* key : {"override_user_data", "troll", "awards", "fb_access_token"}) EXPECT_FALSE(user.Has(key));
  EXPECT_EQ(user["alphabet_progress"]["ab_next_lvl"], 7);
}

// Whoever invents rewards fills no disk with them, and gains nothing.
TEST_F(UsersTest, OnlySoManyRewardsAreRemembered) {
  Join(ann);
  Play(ann, R"({"level": "1", "credits": "500"})");
  for (int request = 0; request < 12; request++) {
    Json paid = Json::Object({{std::string(5000, 'x'), Json::Object({{"credits", "1e300"}})}});
    for (int i = 0; i < 5000; i++) paid.Set(std::to_string(request * 5000 + i), Json::Object({{"credits", -9e18}}));
    const Json record = Json::Object({{"level", "1"}, {"credits", "500"}, {"turn", "1"}, {"paid", paid.Write()}});
    EXPECT_EQ(Play(ann, record.Write())["credits"], 500);
  }
  const Json kept = server.database.Find("SELECT count(*) AS count, max(length(name)) AS longest FROM reward");
  EXPECT_EQ(kept["count"], 10'000);
  EXPECT_LE(kept["longest"].AsInt(), 100);
}

TEST_F(UsersTest, TheSettingsCountAsSoonAsTheyAreWritten) {
  auto knobs = [&] { return Ask(ann, "POST", "/api/users", R"({"device": "an-00000000000000aa"})")["data"]["knobs"]; };
  auto write = [&, time = std::filesystem::file_time_type::clock::now()](const char* text) mutable {
    folder.Write("settings.json", text);
    std::filesystem::last_write_time(folder.path / "settings.json", time += std::chrono::seconds(1));
  };
  Join(ann);
  Join(bob);
  write(R"({"knobs": {"test": {"a": 1}},  // a remark
            "gifts": [{"name": "hello", "kind": "credits", "amount": 50},
                      {"name": "for one", "kind": "gems", "amount": 5, "to": "00-00-02"}]})");
  EXPECT_EQ(knobs()["test"]["a"], 1);
  EXPECT_EQ(Play(ann, R"({"level": "1"})")["awards"].Count(), 1);  // the answer before may have been lost
  EXPECT_EQ(Play(ann, R"({"level": "1", "awards_received": "[\"hello\"]"})")["awards"].Count(), 0);
  EXPECT_EQ(Play(ann, R"({"level": "1"})")["awards"].Count(), 0);
  EXPECT_EQ(Play(bob, R"({"level": "1"})")["awards"].Count(), 2);
  write(R"({"knobs": {)");
  EXPECT_EQ(knobs()["test"]["a"], 1);
  write(R"({"knobs": {}})");
  EXPECT_TRUE(knobs()["test"].IsNull());
}
}  // namespace
