/*
 * Checks which events a player is told of as days pass. Events come from files in the calendar
 * folder or from the settings file, and both may change while the server runs. A test writes such
 * files, lets devices join and play, then asks through Told with a clock of its own choosing.
 * Joining and playing go through the fixture, asking goes to a second server; the two share one
 * state folder, so what one stores the other knows. Days should be asked for in rising order, as
 * runs and scores build on what was told before.
 */
#include <fstream>
#include <set>

#include "engine/time/DeviceClock.h"
#include "tests/server/ServerFixture.h"

namespace {
class CalendarTest : public ServerFixture {
 protected:
  // Members are built before this body runs, so the server "later" starts without a settings file
  // and has to read it afterwards.
  CalendarTest() {
    std::filesystem::create_directory(folder.path / "calendar");
    std::ofstream(folder.path / "settings.json") << R"({"calendar": true})";
  }
  void Add(const std::string& type, const std::string& event = R"({"days": 3, "data": {"economy": {"goal": 5}}})") {
    std::ofstream(folder.path / "calendar" / (type + ".json")) << event;
  }
  Json AskOn(double day, Device& device, const std::string& method, const std::string& path,
             const std::string& body = {}) {
    HttpRequest request{.method = method, .url = later.Url() + path};
    // Day 0 is noon UTC and fractions count: day 1.5 gives 1786708800 + 129600 = 1786838400, which
    // is midnight.
    request.headers.push_back({"X-Clock", std::to_string(1786708800 + day * 86400)});
    if (!body.empty()) request.Json(body);
    Json reply;
    device.client.Send(request, [&](const HttpAnswer& answer) { Json::Parse(answer.body, reply); });
    HttpClient::Wait();
    HttpClient::Deliver();
    return reply;
  }
  // What the device is told on that day, by type.
  std::map<std::string, Json> Told(Device& device, double day, const std::string& language = "en") {
    // The type can serve as key only because no type may be told twice at once, which is checked
    // for each event.
    std::map<std::string, Json> told;
    const Json reply = AskOn(day, device, "GET", "/api/game_events?language=" + language);
    for (const Json& event : reply["game_events"].Items()) {
      EXPECT_FALSE(told.contains(event["type"].AsText())) << "twice at once: " << event.Write();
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
    // Seven runs of three days, one after another, take 21 days, so 28 days leave room for a file
    // that appears on day 10.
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
  // If this one were told, the counts below would be one too high.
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
  // Day 4 is noon, so 4.1 is still the same date, while 4.6 lies past midnight UTC and allows the
  // next event although only 14.4 hours have gone by.
  EXPECT_EQ(Told(bob, 4.6).size(), 3u);
}

TEST_F(CalendarTest, TheFirstEventIsForEverybody) {
  Add("A", R"({"days": 3, "level": 100})");
  Add("B");
  Add("C", R"({"days": 3, "first": true})");
  Join(ann);
  Play(ann, R"({"level": 6})");
  auto isOn = [&](double day, const std::string& type) { return Told(ann, day).contains(type); };
  // Runs last three days, so days 0, 3 and 6 each fall on the start of a run. A asks for level 100
  // and Ann has 6.
  EXPECT_TRUE(isOn(0, "C"));
  EXPECT_TRUE(isOn(3, "B"));
  EXPECT_TRUE(isOn(6, "C"));  // beside the one that asks for a higher level
}

TEST_F(CalendarTest, WhereAnEventIsForOneLanguageOthersHaveTheirs) {
  Add("A");
  Add("B", R"({"days": 3, "first": true, "language": "en"})");
  for (Device* device : {&ann, &bob}) {
    Join(*device);
    Play(*device, R"({"level": 6})");
  }
  // B goes first but speaks only English, so Ann, asking in Spanish, gets A at once and nothing
  // more the next day. Bob gets B, and A joins it a day later.
  EXPECT_TRUE(Told(ann, 0, "es").contains("A"));
  EXPECT_EQ(Told(ann, 1, "es").size(), 1u);
  EXPECT_TRUE(Told(bob, 1).contains("B"));
  EXPECT_EQ(Told(bob, 2).size(), 2u);
}

TEST_F(CalendarTest, ARunStaysTheSameUntilItEnds) {
  Add("A");
  Join(ann);
  Play(ann, R"({"level": 6})");
  // Declarators are evaluated from left to right, so the server hears of days 0, 1 and 3.1 in this
  // order.
  Json first = Told(ann, 0)["A"], second = Told(ann, 1)["A"], over = Told(ann, 3.1)["A"];
  EXPECT_EQ(first["end"].AsInteger() - first["start"].AsInteger(), 3 * 86400);
  // "end" counts seconds from the moment of asking and is no date: 259200 on day 0 would be 172800
  // on day 1.
  EXPECT_EQ(second["end"].AsInteger(), first["end"].AsInteger() - 86400);
  EXPECT_EQ(second["id"], first["id"]);
  EXPECT_EQ(second["timestamp"], first["timestamp"]);
  EXPECT_TRUE(over["in_expire_interval"].AsBool());
  EXPECT_NE(Told(ann, 4)["A"]["id"], first["id"]);
}

TEST_F(CalendarTest, AnEventOfTheSettingsMayBeProlongedAndComeAgain) {
  Join(ann);
  auto tell = [&](double day, const std::string& event) {
    // The temporary stream is closed at the end of this statement, so the file is complete before
    // Told asks. It replaces the settings of the constructor, and with them the calendar.
    std::ofstream(folder.path / "settings.json") << R"({"events": [{"type": "A", "expire": 900000, )" + event + "}]}";
    return Told(ann, day)["A"];
  };
  // Day 1.5 is 129600 seconds after the first telling: past an end of 86400, but before one of
  // 172800. The same id continues the old run, while id 2 starts another with a new timestamp.
  const Json first = tell(0, R"("id": 1, "end": 86400)"), over = tell(1.5, R"("id": 1, "end": 86400)"),
             prolonged = tell(1.5, R"("id": 1, "end": 172800)"), again = tell(1.5, R"("id": 2, "end": 172800)");
  EXPECT_TRUE(over["in_expire_interval"].AsBool());
  EXPECT_FALSE(prolonged["in_expire_interval"].AsBool(true));
  EXPECT_EQ(prolonged["timestamp"], first["timestamp"]);
  EXPECT_NE(again["timestamp"], first["timestamp"]);
}

TEST_F(CalendarTest, OnTheLeaderboardNobodyLosesPearsAndTheEndStaysAsItWas) {
  Add("Leaderboard", R"({"days": 3, "prize_days": 3})");
  Join(ann);
  Play(ann, R"({"level": 6})");
  std::map<std::string, int> pears, atTheEnd;
  // The run ends on day 3 and prizes are shown until day 6, so the last two moments lie after the
  // end.
  for (double day : {0.0, 0.04, 0.3, 1.5, 2.99, 3.1, 5.9}) {
    Json event = Told(ann, day)["Leaderboard"];
    for (const Json& row : event["data"]["leaderboard"].Items()) {
      // A name seen for the first time starts at 0. The reference lets the new score replace the
      // old one in the map.
      int& last = pears[row["membership"]["name"].AsText()];
      EXPECT_GE(row["stats"].AsInt(), last) << "on day " << day;
      last = row["stats"].AsInt();
    }
    if (day == 3.1) atTheEnd = pears;
  }
  // Names gathered over all seven moments are still 99, so the same rivals stay throughout.
  EXPECT_EQ(pears.size(), 99u);
  EXPECT_EQ(pears, atTheEnd);
}

TEST_F(CalendarTest, AClubHasOneMatchForAllItsMembers) {
  std::ofstream(folder.path / "settings.json") << R"({"club": 1, "events": [{"id": 5, "type": "CrownClashCvC",
      "end": 43200, "expire": 900000, "data": {"economy": {"coins": {"base_reward": 10}}}}]})";
  Join(ann);
  Join(bob);
  auto match = [&](Device& device, double day) { return Told(device, day)["CrownClashCvC"]["data"]; };
  // What the match shows before anybody reports; the reports of both members are added to this.
  const int alone = match(ann, 0)["match"]["crowns"].AsInt();
  match(bob, 0);
  AskOn(0, ann, "PUT", "/api/game_events/5", R"({"crowns": 5000, "anything": "else"})");
  Json last = AskOn(0, bob, "PUT", "/api/game_events/5", R"({"crowns": 3})")["data"];
  EXPECT_EQ(last["match"]["crowns"].AsInt(), alone + 5003);
  EXPECT_EQ(last["membership_crowns"].AsInt(), 3);
  EXPECT_TRUE(server.database.Find("SELECT 1 FROM event_report WHERE report LIKE '%anything%'").IsNull());

  // One result, too, whoever reports last.
  AskOn(1, ann, "PUT", "/api/game_events/5", R"({"crowns": 10})");
  const Json result = match(bob, 1);
  EXPECT_EQ(result["reward"]["reward"]["coins"].AsInt(), 10);
  EXPECT_EQ(match(ann, 1)["match"], result["match"]);
  EXPECT_EQ(match(ann, 1)["reward"], result["reward"]);
}
}  // namespace
