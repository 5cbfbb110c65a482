/*
 * Serves a leaderboard event from a fake server and checks the texts, rewards and names made of
 * it. Tell swaps the event's data and asks again; the server's lambda reads that field when a
 * request comes, so the next answer carries the new text. SetUp leaves three tiers behind, and the
 * tests count on them staying when a later answer brings none.
 */
#include "core/titles/GameBehavior.h"
#include "engine/interface/Text.h"
#include "events/contests/LeaderboardEventHandler.h"
#include "tests/events/EventFixture.h"

namespace {
class LeaderboardTest : public EventFixture {
 protected:
  void SetUp() override {
    PrepareAt(20);
    Begin(server.url);
    Tell(data);
  }
  static LeaderboardEventHandler& Board() { return *WordGameEventsController::Find<LeaderboardEventHandler>(); }
  void Tell(const std::string& newData) {
    data = newData;
    AskAgain();
  }

  std::string data = R"({"economy": {"value": [{"min": 1, "max": 1, "rew": 500}, {"min": 2, "max": 3, "rew": 250},
                                               {"min": 4, "max": -1, "rew": 0}]}})";
  FakeServer server{[this](const httplib::Request& request, httplib::Response& response) {
    bool isFeed = request.path == "/api/game_events";
    std::string feed = R"({"success": true, "game_events": [{"id": 9, "type": "Leaderboard", "data": )" + data + "}]}";
    response.set_content(isFeed ? feed : R"({"success": false})", "application/json");
  }};
};

TEST_F(LeaderboardTest, TiersTellWhatARankIsWorthAndWhereTheBoardEnds) {
  EXPECT_EQ(Board().GetMainMenuButtonText(), "LEADERBOARD");
  // Rank 3 lies in the tier from 2 to 3 and pays 250. Ranks 4 and 11 share the last tier, whose
  // max of -1 leaves it open, hence "4+".
  struct {
    int rank, reward;
    const char* place;
  } cases[] = {{11, 0, "4+"}, {4, 0, "4+"}, {3, 250, "3rd"}, {1, 500, "1st"}};
  for (auto& [rank, reward, place] : cases) {
    Tell(R"({"rank": )" + std::to_string(rank) + "}");
    EXPECT_EQ(Board().GetPlaceText(), place);
    EXPECT_EQ(Board().GetCurrentReward(), reward);
  }
}

TEST_F(LeaderboardTest, SenselessValuesAndNamesHarmNobody) {
  Tell(R"({"economy": "soon", "rank": "first", "leaderboard": [7, {"stats": "many", "membership": {"name": 5}},
           {"stats": 8, "membership": {"name": "<size=900>Ann", "avatar": "x"}}]})");
  // An economy that is a mere word must leave the old tiers alone, so rank 1 still pays 500.
  EXPECT_EQ(Board().RewardOf(1), 500);
  EXPECT_EQ(Board().Rank(), 0);
  App::Title().ShowPaneMonolith("WGLeaderboardPopup", false);
  Pass(1);
  auto* name = Objects::Find("Second/Player/Name")->Get<Text>();
  // The tag stays in the text but must not be obeyed, or the line would grow far beyond 60.
  EXPECT_EQ(std::string(name->text), "<size=900>Ann");
  EXPECT_LT(name->PreferredSize().y, 60);
}
}  // namespace
