#include "books/library/TheLibraryLogic.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "economy/counters/GridCoinCollectAnimationInstantiator.h"
#include "engine/controls/Button.h"
#include "engine/interface/Text.h"
#include "levels/QLDataParser.h"
#include "menus/complete/LevelCompletePopup.h"
#include "play/MainController.h"
#include "player/Player.h"
#include "tests/net/GameFixture.h"

namespace {
// The window after a level, in the level scene.
class LevelCompleteTest : public GameFixture {
 protected:
  void SetUp() override {
    Begin("");
    QLDataParser::Instance()->ReInitialize();  // another test may have looked for levels where there are none
    // New players are taught first, and offered to skip levels.
    App::Player().level = 4;
    Scenes::Load("Game_Skeuomorphic");
    Pass(0.5f);
  }

  LevelCompletePopup* Open(int playerLevel) {
    App::Player().level = playerLevel;
    auto* window = App::Title().ShowPaneMonolith<LevelCompletePopup>(false);
    window->ShowWithEffects();
    return window;
  }
  // As somebody sees it who may tap it.
  static bool Offers(const char* name) {
    SceneObject* button = Objects::Find(name);
    return button && *button->Get<CanvasGroup>()->alpha == 1 && *button->Get<Button>()->interactable;
  }
  static void Tap(const char* name) { Objects::Find(name)->Get<Button>()->Click(); }
  static bool IsOpen() { return Objects::First<LevelCompletePopup>(); }
};

TEST_F(LevelCompleteTest, EveryEndHasExactlyOneWayOut) {
  const char* ways[] = {"click_to_continue", "ChapterClear_collect_button", "Button_BookSelected_TapToContinue"};
  struct {
    int level;
    size_t way;
  } cases[] = {{2, 0}, {5, 0}, {6, 1}, {11, 1}, {16, 2}, {17, 0}};
  for (auto [level, way] : cases) {
    LevelCompletePopup* window = Open(level);
    Pass(2.8f);
    for (size_t i = 0; i < 3; i++) EXPECT_EQ(Offers(ways[i]), i == way) << level << " " << ways[i];
    window->CloseWindow();
    Pass(1);
  }
}

TEST_F(LevelCompleteTest, TheNextBookIsChosenOnceHoweverOftenTheWindowComes) {
  App::Player().level = 16;
  TheLibraryLogic::GrantTargetBook();
  Open(16)->CloseWindow();
  Pass(1);
  LevelCompletePopup* window = Open(16);
  Pass(6);
  Tap("QLR_Button_Green_Continue");
  Pass(1);
  Tap("Option3");
  Tap("Option2");
  const BookInfo* chosen = TheLibraryLogic::GetCurrentBookUnlockTarget();
  EXPECT_EQ(chosen, TheLibraryLogic::GetBookChoices()[2]);
  window->CloseWindow();
  Pass(1);
  Open(16);
  Pass(6);
  EXPECT_TRUE(Offers("Button_BookSelected_TapToContinue"));
  EXPECT_FALSE(Objects::Find("Option1"));
  EXPECT_EQ(TheLibraryLogic::GetCurrentBookUnlockTarget(), chosen);
}

TEST_F(LevelCompleteTest, ATapThatWasMeantForTheLevelDoesNotCloseIt) {
  Open(3);
  Pass(2);
  Tap("click_to_continue");
  Pass(0.5f);
  EXPECT_TRUE(IsOpen());
  Pass(0.2f);
  Tap("click_to_continue");
  Pass(0.5f);
  EXPECT_FALSE(IsOpen());
}

TEST_F(LevelCompleteTest, CollectedCoinsEndOnTheBalance) {
  Decimal balance = CurrencyController::GetBalance();
  Open(6);
  Pass(2);
  Tap("ChapterClear_collect_button");
  Text* counter = Objects::First<GridCoinCollectAnimationInstantiator>()->StatViewObject()->GetBelow<Text>();
  EXPECT_LT(*counter->text, balance.ToText());
  Tap("ChapterClear_collect_button");
  std::string last;
  for (int frame = 0; frame < 600 && IsOpen(); frame++) {
    if (Objects::First<GridCoinCollectAnimationInstantiator>()) last = *counter->text;
    Pass(1 / 60.f);
  }
  EXPECT_FALSE(IsOpen());
  EXPECT_EQ(last, balance.ToText());
  EXPECT_EQ(CurrencyController::GetBalance(), balance);
}

TEST_F(LevelCompleteTest, TheEndOfAChapterPaysOnceAndLeadsOn) {
  App::Player().level = 5;
  Scenes::Load("Game_Skeuomorphic");
  Pass(0.5f);
  Decimal before = CurrencyController::GetBalance(), reward = App::GetGameEcon().ChapterClearedReward(false);
  MainController::Instance()->OnComplete();
  EXPECT_EQ(CurrencyController::GetBalance(), before + reward);
  Pass(1.75f + 2);
  Tap("ChapterClear_collect_button");
  Pass(6);
  EXPECT_FALSE(IsOpen());
  EXPECT_EQ(CurrencyController::GetBalance(), before + reward);
  EXPECT_EQ(App::Player().level, 6);
  EXPECT_FALSE(MainController::Instance()->IsLevelComplete());
}
}  // namespace
