/*
 * Answers words in real levels and follows the pears from the streak that earns them to the
 * player's stars, where they are kept and spent. Without the multiplier a word's pears are added
 * at once; with it they wait for the end of the level and are multiplied there. The player, the
 * economy settings and the pause flags are shared by the whole program, so several tests put back
 * what they change.
 */
#include "economy/GameEcon.h"
#include "economy/purchases/InAppPurchasesManager.h"
#include "engine/app/Application.h"
#include "engine/interface/Camera.h"
#include "engine/interface/Text.h"
#include "play/pears/GoldenMultiplierManager.h"
#include "play/pears/GoldenPearsFeedbackWord.h"
#include "play/pears/GoldenPearsStatView.h"
#include "play/pears/WordStreak.h"
#include "player/Player.h"
#include "tests/play/LevelFixture.h"
#include "titles/quillora/QLRGameplayBehavior.h"
#include "titles/quillora/QLRMetaGameBehavior.h"
#include "tracking/TrackerManager.h"
#include "tracking/TrackingComponent.h"

namespace {
// How pears are counted; tests/play/pears.scene plays it.
class PearsTest : public LevelFixture {
 protected:
  static void FindAll() {
    for (auto& word : WordRegion::Instance()->GetHiddenWords()) WordRegion::Instance()->CheckAnswer(word);
  }
  static int Stars() { return App::Player().Stars(); }

  // The main title has no multiplier.
  struct TitleWithMultiplier : QLRMetaGameBehavior {
    bool SupportsGoldenMultiplierManager() const override { return true; }
  };
  // Level 5 begins under a title that has the multiplier while the economy setting is still off.
  // With beforeTheLevel the scene is loaded once more after the setting is on, so the level starts
  // with it; otherwise the level already open meets the change halfway.
  void BeginWithMultiplier(bool beforeTheLevel = true) {
    Title<TitleWithMultiplier, QLRGameplayBehavior> title(WordGames::Quillora);
    BeginAt(5);
    Title<QLRMetaGameBehavior, QLRGameplayBehavior> again(WordGames::Quillora);
    EXPECT_FALSE(GoldenMultiplierManager::IsAvailable());
    App::GetGameEcon().gmEnabled = true;
    if (!beforeTheLevel) return;
    App::Title().LoadScene(SceneType::Game, true);
    FakeServer::Frames(30);
  }
};

TEST_F(PearsTest, ExtraWordsArePaidOnceAtTheEndWithTheirReason) {
  BeginAt(3);
  std::string reasons;
  App::Tracker().tracked.Add(Callback<std::string, Json>(WordStreak::Instance(), [&](std::string event, Json details) {
    if (event == "NonCoin Award") reasons += details["Source"].AsText() + details["Amount"].AsText() + " ";
  }));
  // The same extra word twice, which may bring one pear and no more.
  for (int i = 0; i < 2; i++) WordRegion::Instance()->CheckAnswer("YAM");
  FindAll();
  // The three hidden words bring 0, 1 and 2. The extra word's pear is still owed here and makes 4
  // after the frames below.
  EXPECT_EQ(Stars(), 0 + 1 + 2);
  FakeServer::Frames(100);
  EXPECT_EQ(Stars(), 4);
  EXPECT_EQ(reasons, "Gameplay3 extra_word1 ");
}

TEST_F(PearsTest, EachRowOfAStreakBringsOneMoreUpToTen) {
  std::string pears;
  for (int streak = 1; streak <= 13; streak++) pears += std::to_string(WordStreak::PearsFor(streak)) + " ";
  // The streak less one, held at ten: 1 brings 0, 11 brings 10, and 13 still brings 10.
  EXPECT_EQ(pears, "0 1 2 3 4 5 6 7 8 9 10 10 10 ");

  BeginAt(44);
  int before = Stars(), row = 0;
  for (auto& word : WordRegion::Instance()->GetHiddenWords()) {
    WordRegion::Instance()->CheckAnswer(word);
    // Pears are there without a frame in between. The expected number has no upper limit of its
    // own, so the level may have at most eleven words.
    EXPECT_EQ(Stars() - before, row++);
    before = Stars();
  }
  // Makes sure that the level was long enough to show the growth.
  EXPECT_GE(row, 5);
}

TEST_F(PearsTest, PraiseNeverLiesOverTheNextWord) {
  BeginAt(5);
  auto* praise = Objects::First<GoldenPearsFeedbackWord>()->object->GetBelow<CanvasGroup>();
  // The finger stays down on the first slot until the test releases it.
  auto press = [] { Hands::Press(Camera::Main()->WorldToScreen(Pan::Instance()->SlotPosition(0)).xy()); };
  auto words = WordRegion::Instance()->GetHiddenWords();
  Swipe(words[0]);
  Swipe(words[1]);
  EXPECT_EQ(praise->alpha, 1.f);
  press();
  FakeServer::Frames(1);
  EXPECT_EQ(praise->alpha, 0.f);
  Hands::Release({});
  FakeServer::Frames(40);

  WordRegion::Instance()->CheckAnswer(words[2]);
  press();  // before the praise has come
  // Looks at each frame, because praise that comes late would show for a moment and could be gone
  // at the end.
  for (int frame = 0; frame < 60; frame++) {
    FakeServer::Frames(1);
    ASSERT_EQ(praise->alpha, 0.f) << frame;
  }
  Hands::Release({});
}

TEST_F(PearsTest, LeavingTheGameBreaksTheStreakAfterASecond) {
  BeginAt(44);
  auto hidden = WordRegion::Instance()->GetHiddenWords();
  for (int i = 0; i < 3; i++) WordRegion::Instance()->CheckAnswer(hidden[static_cast<size_t>(i)]);
  auto leave = [] {
    Application::SetPaused(true);
    Application::SetPaused(false);
  };
  InAppPurchasesManager::inPurchaseIntent = true;  // the store was in front
  leave();
  // Longer than the second that ends a streak. Had this absence counted, the check for 3 below
  // would find 0.
  Pass(1.5f);
  InAppPurchasesManager::inPurchaseIntent = false;
  leave();
  TrackingComponent::SetCurrentIntent(TrackingComponent::AppPauseIntent::Ads);  // an advert greets the player
  Pass(0.8f);
  EXPECT_EQ(WordStreak::CurrentStreak(), 3);
  // 0.8 and 0.3 make 1.1 seconds since the return, just past the limit.
  Pass(0.3f);
  EXPECT_EQ(WordStreak::CurrentStreak(), 0);
  EXPECT_EQ(WordStreak::HighestStreak(), 3);
  TrackingComponent::SetCurrentIntent(TrackingComponent::AppPauseIntent::None);
}

TEST_F(PearsTest, TheMultiplierPaysAtTheEndOfTheLevel) {
  BeginWithMultiplier();
  // The three words bring 0 + 1 + 2 = 3, and 3 times 1.5 is 4.5, a tie that goes to the even 4.
  App::Player().Properties().goldenMultiplier = 1.5f;
  FindAll();
  EXPECT_EQ(Stars(), 0);
  Pass(1.7f);
  EXPECT_EQ(Stars(), 4) << "4.5, halves to even";

  // The window counts up to them.
  Pass(1.75f + 1);
  auto counted = [] {
    return *Objects::First<GoldenCurrencyCollectAnimationInstantiator>()
                ->StatView()
                ->CountingText()
                ->object->Get<Text>()
                ->text;
  };
  EXPECT_EQ(counted(), "0");
  Pass(3);
  EXPECT_EQ(counted(), "4");
}

TEST_F(PearsTest, AMultiplierAllowedInTheMiddleOfALevelPaysToo) {
  // The level began without the multiplier, yet its 3 pears must be neither lost nor paid twice.
  BeginWithMultiplier(false);
  FindAll();
  Pass(1.7f);
  EXPECT_EQ(Stars(), 3);
}

TEST_F(PearsTest, AWindowSellsTheNextStepOfTheMultiplier) {
  BeginWithMultiplier();
  // Exactly the price of the first step, so buying it leaves 0 and the second click, at 102,
  // cannot be paid.
  App::Player().SetStars(101);
  App::Title().ShowPaneMonolith("WGGoldenMultiplierPopup", true);
  Pass(0.5f);
  Button& buy = *Objects::Find("BuyButton")->Get<Button>();
  auto shown = [](const char* name) { return *Objects::Find(name)->Get<Text>()->text; };
  EXPECT_EQ(shown("Multiplier") + " " + shown("Price"), "1X 101");
  buy.Click();
  EXPECT_EQ(shown("Multiplier") + " " + shown("Price"), "1.1X 102");
  EXPECT_EQ(Stars(), 0);
  Pass(0.5f);
  buy.Click();
  EXPECT_TRUE(Objects::Find("NotEnough"));
  // The button rests as long as the notice is up, and both are back to normal after about four
  // seconds.
  EXPECT_FALSE(*buy.interactable);
  Pass(4.1f);
  EXPECT_FALSE(Objects::Find("NotEnough"));
  EXPECT_TRUE(*buy.interactable);
}

TEST_F(PearsTest, LongStreaksLeadToTheMultiplierOnceALevel) {
  BeginWithMultiplier();
  auto told = [](int pears) {
    GoldenMultiplierManager::Instance()->CurrentLevelWordStreaked(pears);
    Pass(0.5f);
    return Objects::Find("WGGoldenMultiplierFlyout") != nullptr;
  };
  EXPECT_FALSE(told(49));
  EXPECT_TRUE(told(50));
  // The first flyout has to be gone by now, or the search would find it and take it for a second
  // one.
  Pass(5.5f);
  EXPECT_FALSE(told(60));
}

TEST_F(PearsTest, EachStepOfTheMultiplierHasItsPrice) {
  BeginAt(5);
  GameEcon& econ = App::GetGameEcon();
  // A reference into the player's properties, so what the manager buys can be read here directly.
  float& bought = App::Player().Properties().goldenMultiplier;
  // Each pair is a multiplier and the price of the step after it. A value of -1 costs the same as
  // 1, and 1.05, between two steps, the same as 1.1.
  const std::pair<float, int> prices[] = {{-1, 101},   {1, 101},    {1.1f, 102}, {1.9f, 115}, {2, 117},
                                          {2.9f, 142}, {4.9f, 240}, {9.9f, 746}, {1.05f, 102}};
  for (auto [multiplier, price] : prices) {
    bought = multiplier;
    EXPECT_EQ(GoldenMultiplierManager::GetNextCost(), price) << multiplier;
  }

  bought = 1;
  // 101 + 102, enough for two steps. The third purchase fails and changes neither the stars nor
  // the multiplier.
  App::Player().SetStars(203);
  auto& multiplier = *GoldenMultiplierManager::Instance();
  EXPECT_TRUE(multiplier.PurchaseMultiplier());
  EXPECT_TRUE(multiplier.PurchaseMultiplier());
  EXPECT_FALSE(multiplier.PurchaseMultiplier());
  EXPECT_EQ(Stars(), 0);
  EXPECT_EQ(bought, 1.2f);

  // 1.2 + 0.04 is 1.24, which is 1.2 again to one decimal; a paid step must still lead to 1.3.
  econ.gmMultiplierIncrement = 0.04f;  // would round to nothing
  App::Player().SetStars(1000);
  EXPECT_TRUE(multiplier.PurchaseMultiplier());
  EXPECT_EQ(bought, 1.3f);
  // The settings outlive the test, so the small increment must not reach the next one.
  econ = GameEcon();
}
}  // namespace
