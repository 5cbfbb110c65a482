/*
 * Checks the daily challenges: reports are merged into what is stored for a player, and the reply
 * shows the result.
 */
#include "tests/server/ServerFixture.h"

namespace {
class DailyChallengesTest : public ServerFixture {
 protected:
  Json Report(Device& device, const std::string& more) {
    // The extra text is put inside the object, so it has to start with a comma or be empty.
    return Ask(device, "PUT", "/api/word/daily_challenges/1",
               R"({"timezone": 0, "user_id": ")" + device.player + "\"" + more + "}");
  }
};

TEST_F(DailyChallengesTest, KeepsTheBestOfEachLevelAndTheAnimals) {
  Join(ann);
  Report(ann, R"(, "day": 1, "period": "m", "stars": 2)");
  Report(ann, R"(, "day": 1, "period": "e", "stars": 3, "current_month_tile": "Fox")");
  Report(ann, R"(, "current_month_tile": "Fox")");
  // Fewer stars than the 2 reported earlier for this level, so 2 stays. "Fox" came twice and is
  // listed once.
  Json reply = Report(ann, R"(, "day": 1, "period": "m", "stars": 1)");
  EXPECT_EQ(reply["month_data"]["1"]["m"], 2);
  EXPECT_EQ(reply["month_data"]["1"]["e"], 3);
  EXPECT_EQ(reply["zoo_tile_data"]["collection"].Write(), R"(["Fox"])");
}

TEST_F(DailyChallengesTest, TakesNoOtherPlayersStarsAndNoNonsense) {
  Join(ann);
  Join(bob);
  for (const char* nonsense : {R"(, "day": 32, "period": "m", "stars": 2)", R"(, "day": 1, "period": "x", "stars": 2)",
                               R"(, "day": 1, "period": "m", "stars": 4)", R"(, "current_month_tile": 7)"}) {
    Report(ann, nonsense);
    EXPECT_EQ(ann.status, 400) << nonsense;
  }
  // Bob's device now claims Ann's player id.
  bob.player = ann.player;
  Report(bob, R"(, "day": 1, "period": "m", "stars": 3)");
  EXPECT_EQ(bob.status, 403);
  // An empty report reads the month without changing it, and so shows that nothing refused was
  // stored.
  EXPECT_EQ(Report(ann, "")["month_data"].Count(), 0);
}
}  // namespace
