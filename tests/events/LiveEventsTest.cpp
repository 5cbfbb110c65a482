/*
 * Runs the game against a small server and checks how live events start, go on and end. A test
 * sets the feed with Serve, starts the game with Begin and makes it fetch again with AskAgain.
 * TrialEvent writes down the calls it gets, and several tests compare that record. Two clocks are
 * at work: the device's, which can be wrong, and the server's, which comes with the reply.
 * PassMinutes moves both, a bare DeviceClock::Shift just the first.
 */
#include "core/app/App.h"
#include "core/time/DateTimeCheat.h"
#include "core/titles/GameBehavior.h"
#include "engine/input/Eyes.h"
#include "engine/time/DeviceClock.h"
#include "engine/time/Time.h"
#include "events/piggy/PiggyBank.h"
#include "player/Player.h"
#include "tests/events/EventFixture.h"

namespace {
// Counts levels and has a row of its own.
class TrialEvent : public WGEventHandler {
 public:
  // Handlers are made by the factory below, out of the tests' reach, so their record is static.
  // SetUp clears it, or one test would see the calls of another.
  static inline std::string heard;
  static inline bool completed;

  void Init(std::shared_ptr<GameEventV2> event) override {
    WGEventHandler::Init(std::move(event));
    // The argument has been moved away by now, so the event is read from myEvent, which the base
    // class has set.
    heard += "init" + std::to_string(myEvent->id) + (IsOver() ? " over " : " ");
  }
  void OnDataUpdated() override { heard += "goal" + myEvent->eventData.GetString("goal", "-") + " "; }
  void OnEventEnded() override { heard += "ended" + std::to_string(myEvent->id) + " "; }
  void OnLevelComplete(int) override { heard += "level "; }
  bool EventCompleted() const override { return completed; }
  int GetReservedLine() const override { return 2; }
  std::optional<ChapterOffer> GetChapterOffer() const override {
    return ChapterOffer{EventType(), "Trial Bonus", "", 5, true};
  }
};
const EventKind trial("Trial", [] { return std::make_unique<TrialEvent>(); }, {});

class LiveEventsTest : public EventFixture {
 protected:
  void SetUp() override {
    TrialEvent::heard.clear();
    TrialEvent::completed = false;
    DeviceClock::StopAt(DateTime(2026, 8, 14, 12, 0, 0, DateTime::Kind::Utc));
    PrepareAt(20);
  }
  void TearDown() override {
    // The game closes while the clock is still under the test's control. The device's real time
    // comes back afterwards for later tests.
    GameFixture::TearDown();
    DeviceClock::Reset();
  }
  void Serve(const std::string& events) { served = events; }
  void PassMinutes(int count) {
    DeviceClock::Shift(TimeSpan::FromMinutes(count));
    serverTime += count * 60;
  }

  std::string served;
  // The instant at which SetUp stops the device's clock, in Unix seconds, so that both clocks
  // agree at the start.
  int serverTime = 1786708800;
  std::vector<std::string> reports;
  bool takesReports = true;
  // Declared last because its answers use the members above: they are built before the server
  // starts and destroyed after it.
  FakeServer server{[this](const httplib::Request& request, httplib::Response& response) {
    bool isFeed = request.path == "/api/game_events",
         isReport = request.method == "PUT" && request.path != "/api/users";
    // Keeps the body up to its first comma, which is enough to tell reports apart.
    if (isReport) reports.push_back(request.path + " " + request.body.substr(0, request.body.find(',')));
    std::string feed =
        R"({"success": true, "srv_time": )" + std::to_string(serverTime) + R"(, "game_events": )" + served + "}";
    // An accepted report is answered with the feed, just like a fetch. A refused one gets success
    // false.
    response.set_content(isFeed || (isReport && takesReports) ? feed : R"({"success": false})", "application/json");
  }};
};

TEST_F(LiveEventsTest, AHandlerLivesAsLongAsItsRunAndSenselessEntriesHarmNobody) {
  // Entry 7 has an end that is no number, 8 a type without a handler, and the third is an array
  // instead of an object. None of them may keep 9 from starting.
  Serve(R"([{"id": 7, "type": "Trial", "end": "soon"}, {"id": 8, "type": "Unknown"}, [1],
            {"id": 9, "type": "Trial", "end": 600, "data": {"goal": 3}}])");
  Begin(server.url);
  Pass(3);
  EXPECT_EQ(TrialEvent::heard, "init9 ");
  WordGameEventsController* events = WordGameEventsController::Instance();
  events->OnLevelComplete();
  EXPECT_EQ(events->GetCurrentEventsCount(), 1);
  std::vector<int> lines;
  events->AddReservedLines(lines);
  EXPECT_EQ(lines, std::vector{2});
  EXPECT_EQ(WordGameEventsController::ChapterOffers()[0].amount, 5);

  // Run 10 has the same type as 9 and is not begun until 9 is over. The new data of 9 holds no
  // goal, so the record shows the default.
  Serve(R"([{"id": 9, "data": "[1]"}, {"id": 10, "type": "Trial", "end": 6000}])");
  AskAgain();
  // 660 seconds go past the 600 that run 9 was given.
  PassMinutes(11);
  AskAgain();
  EXPECT_EQ(TrialEvent::heard, "init9 level goal- ended9 init10 ");
  TrialEvent::completed = true;
  EXPECT_EQ(events->GetCurrentEventsCount(), 0);
}

TEST_F(LiveEventsTest, ARunThatIsProlongedGoesOn) {
  Serve(R"([{"id": 9, "timestamp": 5, "type": "Trial", "end": 600}])");
  Begin(server.url);
  Pass(3);
  // Same id and timestamp, but a later end: the handler in place carries on, so no second init is
  // heard.
  Serve(R"([{"id": 9, "timestamp": 5, "end": 6000}])");
  AskAgain();
  PassMinutes(11);
  AskAgain();
  EXPECT_EQ(TrialEvent::heard, "init9 goal- goal- ");

  PassMinutes(120);  // the player has been away when it was prolonged again
  // 7200 seconds exceed the 6000 granted last, but the new reply grants 6000 from now on. It must
  // be heeded before the run is taken for ended.
  AskAgain();
  EXPECT_EQ(TrialEvent::heard, "init9 goal- goal- goal- ");
}

TEST_F(LiveEventsTest, AClockThatIsSetAheadEndsNoRun) {
  Serve(R"([{"id": 9, "type": "Trial", "end": 86400}])");
  Begin(server.url);
  Pass(3);
  // By the device's clock the one-day run is long over. The server's time has not moved, and it
  // decides.
  DeviceClock::Shift(TimeSpan::FromDays(3));
  AskAgain();
  // The new start asks the server too, which it does no sooner than 21 seconds after the last
  // request.
  Time::running += 21;
  Begin(server.url);
  Pass(3);
  EXPECT_EQ(TrialEvent::heard, "init9 goal- init9 goal- ");
}

TEST_F(LiveEventsTest, WhatIsLostWhileTheClockIsAheadComesBack) {
  // 432000 seconds are five days, so a clock three days ahead does not reach the end of either
  // run.
  Serve(R"([{"id": 8, "type": "OnTheTrail", "end": 432000}, {"id": 9, "type": "LevelChallenge", "end": 432000}])");
  Begin(server.url);
  Pass(3);
  WordGameEventsController* events = WordGameEventsController::Instance();
  events->OnLevelComplete();
  DeviceClock::Shift(TimeSpan::FromDays(3));
  events->OnLevelComplete();
  EXPECT_EQ(events->GetCurrentEventsCount(), 1);  // all prizes of the challenge seem to be gone
  AskAgain();
  std::string shown;
  for (WGEventHandler* each : events->GetOrderedEventHandlers()) shown += each->GetGameButtonText() + " ";
  // Both events are shown again. One counts just the level finished before the shift, 1 of 10, the
  // other counts both levels, 2 of 100.
  EXPECT_EQ(shown, "1/10 2/100 ");
}

TEST_F(LiveEventsTest, AReportWaitsUntilTheServerHasConfirmedIt) {
  Serve(R"([{"id": 9, "type": "Trial"}])");
  takesReports = false;
  Begin(server.url);
  Pass(3);
  GameEventsManager::Instance()->PutUpdate(9, Json::Object({{"a", 1}}));
  // The newer data takes the place of what still waits for the same event, so just the 2 goes out
  // once the server accepts reports.
  GameEventsManager::Instance()->PutUpdate(9, Json::Object({{"a", 2}}));
  Pass(0.1f);
  takesReports = true;
  reports.clear();
  AskAgain();
  // A second round shows that a confirmed report is not sent again.
  AskAgain();
  EXPECT_EQ(reports, std::vector<std::string>{R"(/api/game_events/9 {"a":2)"});
}

TEST_F(LiveEventsTest, APiggyBankWhoseTimeIsUpPromisesNothing) {
  Serve(R"([{"id": 7, "type": "PiggyBank", "end": 86400}])");
  Begin(server.url);
  Pass(3);
  // A full bank with 60 seconds left, inside an event that runs for a day. The 61 seconds below
  // end the bank but not the event, and the banner must go all the same.
  PiggyBank{.gained = 6,
            .target = 6,
            .end = DateTimeCheat::UtcNow().AddSeconds(60),
            .packageID = "id_piggy_bank_nonbuyer",
            .coins = 1000,
            .isTriggered = true}
      .Save();
  WordGameEventsController::OnEventHandlerProgress();
  Pass(1);
  EXPECT_TRUE(Eyes::Shows("PIGGY BANK READY!"));
  DeviceClock::Shift(TimeSpan::FromSeconds(61));
  Pass(2);
  EXPECT_FALSE(Eyes::Shows("PIGGY BANK"));
}
}  // namespace
