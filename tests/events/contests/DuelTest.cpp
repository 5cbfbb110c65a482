/*
 * Checks the opponent's score and the prizes of a duel as time goes by. Meet stops the device's
 * clock, starts a game whose feed holds a single duel and returns its handler. The tests then
 * shift the clock and ask the handler again, without a new fetch, so what they see follows from
 * the clock and the player's own pears.
 */
#include "engine/time/DeviceClock.h"
#include "events/contests/Versus.h"
#include "play/pears/GoldenPearsManager.h"
#include "tests/events/EventFixture.h"

namespace {
// A duel of three days. Times count from noon.
class DuelTest : public EventFixture {
 protected:
  // The clock stops at the instant that srv_time names, so secondsToStart counts from there. A
  // negative value means that the duel is already running.
  VersusEvent& Meet(int secondsToStart, const std::string& economy = "{}") {
    DeviceClock::StopAt(DateTime(2026, 8, 14, 12, 0, 0, DateTime::Kind::Utc));
    feed = R"({"success": true, "srv_time": 1786708800, "game_events": [{"id": 1, "type": "CrownClashPvP", "start": )" +
           std::to_string(secondsToStart) + R"(, "end": )" + std::to_string(secondsToStart + 3 * 86400) +
           R"(, "data": {"economy": )" + economy + "}}]}";
    PrepareAt(20);
    Begin(server.url);
    AskAgain();
    return *WordGameEventsController::Find<VersusEvent>();
  }
  void TearDown() override {
    GameFixture::TearDown();
    DeviceClock::Reset();
  }

  std::string feed;
  FakeServer server{[this](const httplib::Request& request, httplib::Response& response) {
    response.set_content(request.path == "/api/game_events" ? feed : R"({"success": false})", "application/json");
  }};
};

TEST_F(DuelTest, TheOpponentGathersForDaysAndNeverFallsBack) {
  VersusEvent& duel = Meet(20 * 60);
  int before = 0, steps = 0;
  // The loop covers 73 hours in quarters. The duel begins after 20 minutes and ends after 72 hours
  // and 20 minutes, so both the wait before it and the time after it are included.
  for (int quarter = 0; quarter < 4 * 73; quarter++) {
    DeviceClock::Shift(TimeSpan::FromMinutes(15));
    int now = duel.Theirs().crowns;
    ASSERT_GE(now, before) << "after " << quarter << " quarters of an hour";
    // Counts the quarters in which the score rose. More than 12 of them rule out a few big jumps.
    steps += now > before;
    before = now;
  }
  EXPECT_GE(before, 375);
  EXPECT_LT(before, 500);
  EXPECT_GT(steps, 12);
}

TEST_F(DuelTest, WhoComesLateHasMissedNothing) {
  // Two of the three days are gone, yet the opponent begins at 0. The one day left must keep the
  // score below 250, half the limit for a full duel.
  VersusEvent& duel = Meet(-2 * 86400);
  EXPECT_EQ(duel.Theirs().crowns, 0);
  DeviceClock::Shift(TimeSpan::FromDays(1));
  int final = duel.Theirs().crowns;
  EXPECT_GT(final, 0);
  EXPECT_LT(final, 250);
}

TEST_F(DuelTest, PrizesComeFromTheHighestTierThatBothHaveReached) {
  // ai_min is no number and must not spoil the rest. The tiers are listed out of order, and at the
  // start tier 0 applies to both kinds of prize.
  VersusEvent& duel = Meet(0, R"({"ai_min": "many", "coins": {"300": 50, "0": 10, "9999": 90}, "golden": {"0": 3}})");
  using Kind = EventPrize::Kind;
  EXPECT_EQ(duel.GetPrizes(), (std::vector<EventPrize>{{Kind::Coins, 10, true}, {Kind::GoldenCurrency, 3, true}}));
  // 600 passes tier 300 but not 9999, so the coins rise from 10 to 50. Golden has no tier 300, and
  // its 3 from tier 0 is dropped, not carried along.
  GoldenPearsManager::AwardPear(600, "");
  EXPECT_EQ(duel.GetPrizes(), (std::vector<EventPrize>{{Kind::Coins, 50, true}}));
  DeviceClock::Shift(TimeSpan::FromDays(3));
  EXPECT_TRUE(duel.IsRewardReadyToCollect());
  // The third value, true while the duel ran, is left out now that the prize is ready.
  EXPECT_EQ(duel.GetPrizes(), (std::vector<EventPrize>{{Kind::Coins, 50}}));
}
}  // namespace
