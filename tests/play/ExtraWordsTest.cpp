#include "economy/CurrencyController.h"
#include "engine/controls/Button.h"
#include "engine/input/Eyes.h"
#include "play/MainController.h"
#include "play/extrawords/ExtraWord.h"
#include "player/Player.h"
#include "player/Prefs.h"
#include "tests/play/LevelFixture.h"
#include "titles/quillora/QLRGameplayBehavior.h"
#include "titles/quillora/QLRMetaGameBehavior.h"
#include "ui/Localization.h"

namespace {
class ExtraWordsTest : public LevelFixture {
 protected:
  static void Tap(const char* name) {
    Objects::Find(name)->Get<Button>()->Click();
    FakeServer::Frames(60);
  }
};

// Words of the level that went would be paid with the new one. It comes back with them.
TEST_F(ExtraWordsTest, AnotherLevelBeginsWithoutAny) {
  BeginAt(40);
  std::string word = WordRegion::Instance()->GetValidWords().front();
  WordRegion::Instance()->CheckAnswer(word);
  EXPECT_EQ(ExtraWord::Instance()->ExtraWordsFound(), std::vector{word});
  for (const char* language : {"es", "en"}) {
    Localization::Instance()->SetCurrentLanguage(language);
    FakeServer::Frames(120);
    EXPECT_EQ(WordRegion::Instance()->GetLevel()->language, language);
    int found = language == std::string("en");
    EXPECT_EQ(ExtraWord::Instance()->ExtraWordsFound().size(), found) << language;
    EXPECT_EQ(ExtraWord::PearsFromExtra(), found) << language;
  }
}

TEST_F(ExtraWordsTest, AWordCountsOnlyWhereItIsPaid) {
  BeginAt(40);
  WordRegion* board = WordRegion::Instance();
  std::vector<std::string> extra = board->GetValidWords();
  for (const std::string& word : board->GetHiddenWords()) board->CheckAnswer(word);
  board->CheckAnswer(extra[0]);  // the last letters still fly
  for (int i = 0; i < 300 && !MainController::Instance()->IsLevelComplete(); i++) FakeServer::Frames(1);
  ASSERT_TRUE(MainController::Instance()->IsLevelComplete());
  int pears = App::Player().Stars();
  board->CheckAnswer(extra[1]);
  EXPECT_EQ(ExtraWord::Instance()->ExtraWordsFound(), std::vector{extra[0]});
  EXPECT_EQ(ExtraWord::PearsFromExtra(), 1);
  EXPECT_EQ(App::Player().Stars(), pears);
}

// The main title has a list of them instead.
struct TitleWithReward : QLRMetaGameBehavior {
  bool SupportsExtraWordsList() const override { return false; }
};

TEST_F(ExtraWordsTest, ANumberOfWordsBringsCoinsOnce) {
  Title<TitleWithReward, QLRGameplayBehavior> title(WordGames::Quillora);
  BeginAt(40);
  Title<QLRMetaGameBehavior, QLRGameplayBehavior> again(WordGames::Quillora);
  Prefs::extraProgress = 9;
  Tap("ExtraWordsButton");
  EXPECT_TRUE(Eyes::Shows("9/10"));
  EXPECT_FALSE(Objects::Find("CollectButton"));
  Tap("CloseButton");

  Prefs::extraProgress = 11;
  WordRegion::Instance()->CheckAnswer(WordRegion::Instance()->GetValidWords().front());
  FakeServer::Frames(60);
  EXPECT_TRUE(Objects::Find("RewardLight"));
  Tap("ExtraWordsButton");
  EXPECT_TRUE(Eyes::Shows("12/10"));
  Decimal coins = CurrencyController::GetBalance();
  for (int i = 0; i < 2; i++) Tap("CollectButton");
  EXPECT_EQ(CurrencyController::GetBalance(), coins + 30);
  FakeServer::Frames(300);
  EXPECT_TRUE(Eyes::Shows("2/12"));
  EXPECT_FALSE(Objects::Find("RewardLight"));
}
}  // namespace
