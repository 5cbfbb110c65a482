#include <fstream>
#include <set>

#include "engine/time/DeviceClock.h"
#include "tests/server/ServerFixture.h"

namespace {
class CalendarTest : public ServerFixture {
 protected:
  CalendarTest() {
    std::filesystem::create_directory(folder.path / "calendar");
    std::ofstream(folder.path / "settings.json") << R"({"calendar": true})";
  }
  void Add(const std::string& type, const std::string& event = R"({"days": 3, "data": {"economy": {"goal": 5}}})") {
    std::ofstream(folder.path / "calendar" / (type + ".json")) << event;
  }
  // What the device is told on that day, by type.
  std::map<std::string, Json> Told(Device& device, double day) {
    std::map<std::string, Json> told;
    HttpRequest request{.method = "GET", .url = later.Url() + "/api/game_events"};
    request.headers.push_back({"X-Clock", std::to_string(1786708800 + day * 86400)});
    Json reply;
    device.client.Send(request, [&](const HttpAnswer& answer) { Json::Parse(answer.body, reply); });
    HttpClient::Wait();
    HttpClient::Deliver();
    for (const Json& event : reply["game_events"].Items()) {
      EXPECT_FALSE(told.contains(event["type"].AsText())) << "twice at once: " << reply.Write();
      told[event["type"].AsText()] = event;
    }
    return told;
  }

  GameServer later{{.folder = folder.path / "state", .settings = folder.path / "settings.json", .followsClock = true}};
};

TEST_F(CalendarTest, SomethingIsAlwaysOnAndNewFilesJoinTheRound) {
  for (const char* type : {"A", "B", "C", "D", "E", "F"}) Add(type);
  Join(ann);
  Play(ann, R"({"level": 6})");
  EXPECT_EQ(Told(ann, 0).size(), 1u);
  std::set<std::string> seen;
  for (int day = 1; day <= 28; day++) {
    if (day == 10) Add("Late");
    auto told = Told(ann, day);
    EXPECT_GE(told.size(), 1u) << "on day " << day;
    for (auto& [type, event] : told) seen.insert(type);
  }
  EXPECT_EQ(seen.size(), 7u);
}

TEST_F(CalendarTest, WhoComesLateHearsOfOneNewEventADay) {
  for (const char* type : {"A", "B", "C", "D", "E", "F"}) Add(type, R"({"days": 5})");
  Add("Pig", R"({"always": true})");
  Add("Garland", R"({"off": true})");
  Join(ann);
  Join(bob);
  Play(ann, R"({"level": 6})");
  for (int day = 0; day < 4; day++) Told(ann, day);
  Play(bob, R"({"level": 5})");
  EXPECT_EQ(Told(bob, 4).size(), 1u);  // the pig
  Play(bob, R"({"level": 6})");
  EXPECT_EQ(Told(bob, 4).size(), 2u);
  EXPECT_EQ(Told(bob, 4.1).size(), 2u);
  EXPECT_EQ(Told(bob, 4.6).size(), 3u);
}

TEST_F(CalendarTest, TheFirstEventIsForEverybody) {
  Add("A", R"({"days": 3, "level": 100})");
  Add("B");
  Add("C", R"({"days": 3, "first": true})");
  Join(ann);
  Play(ann, R"({"level": 6})");
  auto isOn = [&](double day, const std::string& type) { return Told(ann, day).contains(type); };
  EXPECT_TRUE(isOn(0, "C"));
  EXPECT_TRUE(isOn(3, "B"));
  EXPECT_TRUE(isOn(6, "C"));  // beside the one that asks for a higher level
}

TEST_F(CalendarTest, ARunStaysTheSameUntilItEnds) {
  Add("A");
  Join(ann);
  Play(ann, R"({"level": 6})");
  Json first = Told(ann, 0)["A"], second = Told(ann, 1)["A"], over = Told(ann, 3.1)["A"];
  EXPECT_EQ(first["end"].AsInteger() - first["start"].AsInteger(), 3 * 86400);
  EXPECT_EQ(second["end"].AsInteger(), first["end"].AsInteger() - 86400);
  EXPECT_EQ(second["id"], first["id"]);
  EXPECT_EQ(second["timestamp"], first["timestamp"]);
  EXPECT_TRUE(over["in_expire_interval"].AsBool());
  EXPECT_NE(Told(ann, 4)["A"]["id"], first["id"]);
}

TEST_F(CalendarTest, OnTheLeaderboardNobodyLosesPearsAndTheEndStaysAsItWas) {
  Add("Leaderboard", R"({"days": 3, "prize_days": 3})");
  Join(ann);
  Play(ann, R"({"level": 6})");
  std::map<std::string, int> pears, atTheEnd;
  for (double day : {0.0, 0.04, 0.3, 1.5, 2.99, 3.1, 5.9}) {
    Json event = Told(ann, day)["Leaderboard"];
    for (const Json& row : event["data"]["leaderboard"].Items()) {
      int& last = pears[row["membership"]["name"].AsText()];
      EXPECT_GE(row["stats"].AsInt(), last) << "on day " << day;
      last = row["stats"].AsInt();
    }
    if (day == 3.1) atTheEnd = pears;
  }
  EXPECT_EQ(pears.size(), 99u);
  EXPECT_EQ(pears, atTheEnd);
}
}  // namespace
