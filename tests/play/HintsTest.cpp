#include "core/titles/QLRGameplayBehavior.h"
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "engine/controls/Button.h"
#include "play/hints/HintPickerController.h"
#include "play/hints/HintPrice.h"
#include "player/Player.h"
#include "tests/play/LevelFixture.h"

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

// The main title has no mega hint.
struct TitleWithMegaHint : QLRGameplayBehavior {
  bool SupportsMegaHint() const override { return true; }
};

class MegaHintTest : public HintsTest {
 protected:
  void BeginWith(int coins, int level) {
    GameBehavior::ForTitle<GameplayBehavior, TitleWithMegaHint> title(WordGames::Quillora);
    BeginAt(level);
    GameBehavior::ForTitle<GameplayBehavior, QLRGameplayBehavior> again(WordGames::Quillora);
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
}  // namespace
