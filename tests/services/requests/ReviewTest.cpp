/*
 * Checks from which level a review may be asked for and how long the request rests after an
 * answer. Calling Begin again stands for a restart, so level and waiting time must survive in the
 * Store.
 */
#include "services/requests/WGReviewManager.h"

#include "engine/time/DeviceClock.h"
#include "tests/net/GameFixture.h"

namespace {
class ReviewTest : public GameFixture {
 protected:
  void TearDown() override {
    GameFixture::TearDown();
    DeviceClock::Reset();
  }
};

TEST_F(ReviewTest, ThePlayersAnswerDecidesWhenTheyAreAskedAgain) {
  FakeServer server(
      [](const httplib::Request&, httplib::Response& response) { response.set_content("", "text/html"); });
  Store::Open(folder.path / "device");
  Store::SetInt("player_level", 14);
  Store::Flush();
  Begin(server.url);
  EXPECT_FALSE(WGReviewManager::CheckAvailable());
  Store::SetInt("player_level", 15);
  Begin(server.url);
  EXPECT_TRUE(WGReviewManager::CheckAvailable());
  // Each answer is tested one minute before its term ends and one minute after. A round ends with
  // the request available, which is where the next one has to start.
  for (auto [stars, days] : {std::pair(5, 16), {3, 15}, {1, 21}, {WGReviewManager::declined, 1}}) {
    WGReviewManager::HandleReviewSelected(stars, false);
    DeviceClock::Shift(TimeSpan::FromSeconds(days * 86400 - 60));
    Begin(server.url);
    EXPECT_FALSE(WGReviewManager::CheckAvailable()) << stars;
    // Declining is the one answer that leaves CanShow true while CheckAvailable still says no.
    EXPECT_EQ(WGReviewManager::CanShow(), stars == WGReviewManager::declined);
    DeviceClock::Shift(TimeSpan::FromSeconds(120));
    Begin(server.url);
    EXPECT_TRUE(WGReviewManager::CheckAvailable()) << stars;
  }
}
}  // namespace
