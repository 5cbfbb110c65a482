/*
 * Opens the game on a device that already holds a paid lightning prize, with a server whose
 * answers never admit it. Open writes the stored values, starts the game and waits for the feed;
 * the tests then look at the handler it returns and at the number of reports sent.
 */
#include "engine/time/DeviceClock.h"
#include "events/WordGameEventsController.h"
#include "events/lightning/LightningHandler.h"
#include "tests/net/GameFixture.h"

namespace {
// A server that knows of no prize, whatever it is told.
class LightningTest : public GameFixture {
 protected:
  std::string feed;
  int reports = 0;
  FakeServer server{[this](const httplib::Request& request, httplib::Response& response) {
    reports += request.method == "PUT" && request.path.starts_with("/api/game_events/");
    // A report's path begins like the feed's, so it too is answered with the feed, in which the
    // prize is still unpaid.
    bool isFeed = request.path.starts_with("/api/game_events");
    response.set_content(isFeed ? feed : R"({"success": false})", "application/json");
  }};

  // The event comes as a piece of JSON without braces, which is spliced into the entry after its
  // end time.
  LightningHandler* Open(const std::string& event) {
    feed = R"({"success": true, "id": 9, "game_events": [{"id": 9, "timestamp": 5, "end": 6000, )" + event + "}]}";
    Store::Open(folder.path / "device");
    Store::SetInt("player_client_created", 1);
    Store::SetInt("player_level", 20);
    // The same timestamp as in the feed ties the stored prize to this event.
    Store::SetInt("lw_timestamp", 5);
    Store::SetInt("lw_rewarded", 1);
    Store::Flush();
    Store::Close();
    Pass(21);  // the game asks no sooner, whatever test came before
    Begin(server.url);
    Pass(4);
    return WordGameEventsController::Find<LightningHandler>();
  }
};

TEST_F(LightningTest, APaidPrizeStaysPaidAndTheServerHearsOfItButNotForEver) {
  LightningHandler* words = Open(R"("type": "LightningWords", "data": {"progress": {"rewarded": false}})");
  ASSERT_TRUE(words);
  EXPECT_TRUE(words->EventCompleted());
  int told = reports;
  EXPECT_GT(told, 0);
  Pass(5);
  // Five more seconds bring no further report, although the server has not changed its mind.
  EXPECT_EQ(reports, told);
}

TEST_F(LightningTest, ValuesThatMakeNoSenseLeaveTheUsualOnes) {
  LightningHandler* words = Open(R"("type": "LightningWords", "data": {"economy": {
      "r_n_lw": "many", "dur": "long", "rew": {"gems": 5, "coins": "0", " Bonus_Wheel": "1", "coins ": 7}}})");
  ASSERT_TRUE(words);
  EXPECT_EQ(words->GetGameButtonText(), "0/25");
  EXPECT_EQ(words->SecondsInAll(), 60);
  // The wheel comes first although its key has a leading space and capitals, and although gems and
  // zero coins stand before it.
  EXPECT_EQ(words->GetPrizes()[0].kind, EventPrize::Kind::BonusWheel);
}
}  // namespace
