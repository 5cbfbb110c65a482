#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "engine/controls/Button.h"
#include "engine/interface/Canvas.h"
#include "play/hints/HintDemos.h"
#include "play/hints/HintPickerController.h"
#include "play/hints/HintPrice.h"
#include "player/Player.h"
#include "services/adverts/AdsUIController.h"
#include "tests/play/LevelFixture.h"
#include "titles/quillora/QLRGameplayBehavior.h"
#include "titles/quillora/QLRMetaGameBehavior.h"

namespace {
TEST(HintPriceTest, DiscountsAddUpButNobodyIsPaidForAHint) {
  GameEcon econ;
  struct Case {
    int cost, difficultyDiscount;
    bool challenging;
    int petDiscount, price;
  };
  for (auto [cost, difficultyDiscount, challenging, petDiscount, price] :
       {Case{120, 10, false, 0, 120}, Case{120, 10, true, 0, 110}, Case{120, 10, true, 15, 95},
        Case{120, 130, true, 0, 0}, Case{10, 10, true, 5, 0}, Case{-50, 10, false, 0, 0}}) {
    econ.hintCost = cost;
    econ.difficultySettingHintDiscount = difficultyDiscount;
    EXPECT_EQ(HintPrice::Letter(econ, challenging, petDiscount), price) << cost << " " << petDiscount;
  }
}

class HintsTest : public LevelFixture {
 protected:
  static int LettersShown() {
    int count = 0;
    for (auto& row : WordRegion::Instance()->GetLines()) count += row->NumLettersFound();
    return count;
  }
  static void AskForLetters(int times) {
    for (int i = 0; i < times; i++) WordRegion::Instance()->HintClick(false);
  }
  static void GiveAllLetters() {
    for (auto& row : WordRegion::Instance()->GetLines())
      for (Cell* cell : row->HiddenCells()) WordRegion::Instance()->DoFreeHint(row.get(), cell);
  }
  static void SetCoins(int amount) {
    CurrencyController::DebitBalance(CurrencyController::GetBalance(), "Not Tracked");
    CurrencyController::CreditBalance(amount, "Not Tracked");
  }
};

TEST_F(HintsTest, CoinsBuyAsManyLettersAsTheyCanAndTheLettersStay) {
  BeginAt(30);
  SetCoins(360);
  AskForLetters(4);
  EXPECT_EQ(LettersShown(), 3);
  EXPECT_EQ(CurrencyController::GetBalance(), 0);
  FakeServer::Frames(1);
  Open();
  EXPECT_EQ(LettersShown(), 3);
}

TEST_F(HintsTest, TheLetterOfASuperHintIsNotLostWhenTheGameIsKilledBeforeItComes) {
  BeginAt(30);
  SetCoins(5000);
  AskForLetters(4);
  FakeServer::Frames(1);
  EXPECT_EQ(LettersShown(), 4);
  Open();
  EXPECT_EQ(LettersShown(), 5);
  Open();
  EXPECT_EQ(LettersShown(), 5);
}

TEST_F(HintsTest, AFinishedBoardSellsNothing) {
  BeginAt(3);
  SetCoins(5000);
  int letters = 0;
  for (auto& row : WordRegion::Instance()->GetLines()) letters += static_cast<int>(row->cells.size());
  AskForLetters(letters + 3);
  EXPECT_EQ(CurrencyController::GetBalance(), 5000 - 120 * letters);
  FakeServer::Frames(120);
  EXPECT_EQ(App::Player().level, 4);  // the last letter ends the level
}

TEST_F(HintsTest, LeavingTheLevelEndsTheChoiceOfABox) {
  BeginAt(34);
  HintPickerController::Instance()->OnHintPickButtonClicked(true);
  EXPECT_TRUE(HintPickerController::IsPickingHint());
  Open();
  EXPECT_FALSE(HintPickerController::IsPickingHint());
}

TEST_F(HintsTest, TheLastLetterEndsTheChoiceOfABox) {
  BeginAt(3);
  HintPickerController::Instance()->OnHintPickButtonClicked(true);
  GiveAllLetters();
  FakeServer::Frames(1);
  EXPECT_FALSE(HintPickerController::IsPickingHint());
}

TEST_F(HintsTest, TheLastLetterEndsALesson) {
  greeting = "HintButtonDemo";
  BeginAt(20);
  FakeServer::Frames(60);
  ASSERT_TRUE(WGHintButtonDemoPopup::IsShowing());
  GiveAllLetters();
  FakeServer::Frames(120);
  EXPECT_FALSE(WGHintButtonDemoPopup::IsShowing());
}

TEST_F(HintsTest, WhoHasNotTouchedTheScreenForAWhileIsRemindedOfHints) {
  BeginAt(12);
  auto reminded = [] { return Objects::Find("HintShine")->Get<Image>()->IsEnabled(); };
  FakeServer::Frames(12 * 60);
  Hands::Tap({270, 480});
  FakeServer::Frames(12 * 60);
  EXPECT_FALSE(reminded());
  FakeServer::Frames(2 * 60);
  EXPECT_TRUE(reminded());
}

TEST_F(HintsTest, TheButtonOfALessonFollowsItsPlaceAndReturnsThere) {
  greeting = "HintButtonDemo";
  BeginAt(20);
  FakeServer::Frames(60);
  ASSERT_TRUE(WGHintButtonDemoPopup::IsShowing());
  SceneObject* button = HintButtons::Letter();
  auto place = [&] { return Canvas::Above(button)->GetCamera()->WorldToScreen(button->transform.Position()); };
  Screen::Resize(540, 1200);
  FakeServer::Frames(2);
  Vec3 lit = place();
  EXPECT_NE(button->Parent()->name, "Hints");
  Objects::Find("HintButton")->Get<Button>()->Click();
  FakeServer::Frames(20);
  EXPECT_EQ(button->Parent()->name, "Hints");
  EXPECT_NEAR(lit.x, place().x, 1);
  EXPECT_NEAR(lit.y, place().y, 1);
}

TEST_F(HintsTest, TheLettersOfTheFirstLessonStayWhereTheyCanBeSwiped) {
  BeginAt(1);
  FakeServer::Frames(90);
  Screen::Resize(540, 1200);
  FakeServer::Frames(60);
  Pan& wheel = *Pan::Instance();
  for (int slot = 0; slot < 3; slot++) {
    int tile = wheel.Indexes()[static_cast<size_t>(slot)];
    EXPECT_NEAR(wheel.LetterTexts()[static_cast<size_t>(tile)]->transform().Position().y, wheel.SlotPosition(slot).y,
                0.01f);
  }
}

// The main title has no mega hint.
struct TitleWithMegaHint : QLRGameplayBehavior {
  bool SupportsMegaHint() const override { return true; }
};

class MegaHintTest : public HintsTest {
 protected:
  void BeginWith(int coins, int level) {
    Title<QLRMetaGameBehavior, TitleWithMegaHint> title(WordGames::Quillora);
    BeginAt(level);
    Title<QLRMetaGameBehavior, QLRGameplayBehavior> again(WordGames::Quillora);
    SetCoins(coins);
  }
  static void Press() { Objects::Find("MegaHintButton")->Get<Button>()->Click(); }
};

TEST_F(MegaHintTest, FiveWordsGetALetterEachAndKeepIt) {
  BeginWith(1300, 44);
  Press();
  Press();  // the letters are still on their way
  EXPECT_EQ(CurrencyController::GetBalance(), 650);
  for (auto& row : WordRegion::Instance()->GetLines()) EXPECT_LE(row->NumLettersFound(), 1);
  FakeServer::Frames(1);
  Open();
  EXPECT_EQ(LettersShown(), 5);
}

TEST_F(MegaHintTest, NobodyPaysForNothing) {
  BeginWith(649, 3);
  Press();
  EXPECT_EQ(LettersShown(), 0);
  CurrencyController::CreditBalance(5000, "Not Tracked");
  for (int presses = 0; presses < 4; presses++) {
    Press();
    FakeServer::Frames(70);
  }
  EXPECT_EQ(CurrencyController::GetBalance(), 5649 - 2 * 650);
  EXPECT_EQ(App::Player().level, 4);
}

TEST_F(MegaHintTest, ItsLessonGivesOneForNothing) {
  Store::Open(folder.path / "device");
  for (const char* lesson : {"total_hnts", "total_hntpck"}) Store::SetInt(lesson, 1);  // the player had the others
  Store::Flush();
  greeting = "MegaHintDemo";
  BeginWith(0, 44);
  FakeServer::Frames(60);
  ASSERT_TRUE(WGHintMegaDemoPopup::IsShowing());
  Objects::Find("Pointer")->Get<Button>()->Click();
  EXPECT_FALSE(WGHintMegaDemoPopup::IsShowing());
  EXPECT_EQ(LettersShown(), 5);
  FakeServer::Frames(240);
  EXPECT_TRUE(WordRegion::Instance()->canHint);
  EXPECT_EQ(HintButtons::Mega()->Parent()->name, "Hints");
}
}  // namespace
