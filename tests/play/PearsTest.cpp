#include "core/titles/QLRMetaGameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/app/Application.h"
#include "play/GoldenMultiplierManager.h"
#include "play/WordStreak.h"
#include "player/Player.h"
#include "services/TrackerManager.h"
#include "tests/play/LevelFixture.h"

namespace {
// How pears are counted; tests/play/pears.scene plays it.
class PearsTest : public LevelFixture {
 protected:
  static void FindAll() {
    for (auto& word : WordRegion::Instance()->GetHiddenWords()) WordRegion::Instance()->CheckAnswer(word);
  }
  static int Stars() { return App::Player().Stars(); }
};

TEST_F(PearsTest, ExtraWordsArePaidOnceAtTheEndWithTheirReason) {
  BeginAt(3);
  std::string reasons;
  App::Tracker().tracked.Add(Callback<std::string, Json>(WordStreak::Instance(), [&](std::string event, Json details) {
    if (event == "NonCoin Award") reasons += details["Source"].AsText() + details["Amount"].AsText() + " ";
  }));
  for (int i = 0; i < 2; i++) WordRegion::Instance()->CheckAnswer("YAM");
  FindAll();
  EXPECT_EQ(Stars(), 0 + 1 + 2);
  FakeServer::Frames(100);
  EXPECT_EQ(Stars(), 4);
  EXPECT_EQ(reasons, "Gameplay3 extra_word1 ");
}

TEST_F(PearsTest, EachRowOfAStreakBringsOneMoreUpToTen) {
  std::string pears;
  for (int streak = 1; streak <= 13; streak++) pears += std::to_string(WordStreak::PearsFor(streak)) + " ";
  EXPECT_EQ(pears, "0 1 2 3 4 5 6 7 8 9 10 10 10 ");

  BeginAt(44);
  int before = Stars(), row = 0;
  for (auto& word : WordRegion::Instance()->GetHiddenWords()) {
    WordRegion::Instance()->CheckAnswer(word);
    EXPECT_EQ(Stars() - before, row++);
    before = Stars();
  }
  EXPECT_GE(row, 5);
}

TEST_F(PearsTest, LeavingTheGameBreaksTheStreakAfterASecond) {
  BeginAt(44);
  auto hidden = WordRegion::Instance()->GetHiddenWords();
  for (int i = 0; i < 3; i++) WordRegion::Instance()->CheckAnswer(hidden[static_cast<size_t>(i)]);
  Application::SetPaused(true);
  Application::SetPaused(false);
  FakeServer::Frames(50);
  EXPECT_EQ(WordStreak::CurrentStreak(), 3);
  FakeServer::Frames(15);
  EXPECT_EQ(WordStreak::CurrentStreak(), 0);
  EXPECT_EQ(WordStreak::HighestStreak(), 3);
}

// The main title has no multiplier.
struct TitleWithMultiplier : QLRMetaGameBehavior {
  bool SupportsGoldenMultiplierManager() const override { return true; }
};

TEST_F(PearsTest, TheMultiplierPaysAtTheEndOfTheLevel) {
  GameBehavior::ForTitle<MetaGameBehavior, TitleWithMultiplier> title(WordGames::Quillora);
  BeginAt(5);
  GameBehavior::ForTitle<MetaGameBehavior, QLRMetaGameBehavior> again(WordGames::Quillora);
  EXPECT_FALSE(GoldenMultiplierManager::IsAvailable());
  App::GetGameEcon().gmEnabled = true;
  App::Player().Properties().goldenMultiplier = 1.5f;
  App::GetBehavior().metaGameBehavior->LoadScene(SceneType::Game, true);
  FakeServer::Frames(30);
  FindAll();
  EXPECT_EQ(Stars(), 0);
  FakeServer::Frames(100);
  EXPECT_EQ(Stars(), 4) << "4.5, halves to even";
}

TEST_F(PearsTest, EachStepOfTheMultiplierHasItsPrice) {
  BeginAt(5);
  GameEcon& econ = App::GetGameEcon();
  float& bought = App::Player().Properties().goldenMultiplier;
  const std::pair<float, int> prices[] = {{-1, 101},   {1, 101},    {1.1f, 102}, {1.9f, 115}, {2, 117},
                                          {2.9f, 142}, {4.9f, 240}, {9.9f, 746}, {1.05f, 102}};
  for (auto [multiplier, price] : prices) {
    bought = multiplier;
    EXPECT_EQ(GoldenMultiplierManager::GetNextCost(), price) << multiplier;
  }

  bought = 1;
  App::Player().SetStars(203);
  auto& multiplier = *GoldenMultiplierManager::Instance();
  EXPECT_TRUE(multiplier.PurchaseMultiplier());
  EXPECT_TRUE(multiplier.PurchaseMultiplier());
  EXPECT_FALSE(multiplier.PurchaseMultiplier());
  EXPECT_EQ(Stars(), 0);
  EXPECT_EQ(bought, 1.2f);

  econ.gmMultiplierIncrement = 0.04f;  // would round to nothing
  App::Player().SetStars(1000);
  EXPECT_TRUE(multiplier.PurchaseMultiplier());
  EXPECT_EQ(bought, 1.3f);
  econ = GameEcon();
}
}  // namespace
