#include "levels/packs/CategoryPacksManager.h"

#include <set>

#include "core/app/App.h"
#include "economy/CurrencyController.h"
#include "engine/time/DeviceClock.h"
#include "engine/values/Strings.h"
#include "levels/LevelBuilder.h"
#include "levels/QLDataParser.h"
#include "levels/packs/CategoryPackWords.h"
#include "packs/CategoryCompletionReward.h"
#include "player/Player.h"
#include "tests/net/GameFixture.h"

namespace {
using Packs = CategoryPacksManager;

class CategoryPacksTest : public GameFixture {
 protected:
  void SetUp() override { Begin(""); }
  void TearDown() override {
    Packs::ExitMode();
    GameFixture::TearDown();
  }

  static int& Progress(int pack) { return App::Player().Properties().categoryPacksProgress[pack]; }
  static void Complete(int pack) {
    Progress(pack) = Packs::GetPackSize(pack) - 1;
    Packs::OpenAndPlayPack(pack);
    Packs::OnLevelComplete();
    Packs::ExitMode();
    Pass(2);
  }
};

TEST_F(CategoryPacksTest, EveryPackHasAHundredGoodLevels) {
  for (const CategoryPackInfo& pack : CategoryPackInfo::All()) {
    std::set<std::string> words;
    for (const std::string& word : CategoryPackWords::Of(pack.packId)) {
      words.insert(word);
      LevelBuildParams params;
      params.levelWord = word;
      params.runWordRemoval = params.asksForLevelWord = true;
      params.amountRequired = 15;
      auto answers = Strings::Split(QLDataParser::Builder().BuildLevelBasedOnWord(params).answers, "|", false);
      EXPECT_GE(answers.size(), 3u) << pack.FullTitle() << ": " << word;
      EXPECT_LE(word.size(), 8u);
      EXPECT_EQ(std::ranges::count(answers, word), 1) << pack.FullTitle() << ": " << word;
    }
    EXPECT_EQ(words.size(), 100u) << pack.FullTitle();
  }
}

TEST(CategoryPackWordsTest, ATableOfWordsMayHaveOtherColumns) {
  auto banks = CategoryPackWords::Read("id,3,notes,7\r\n,TITLE,,\r\n, cat ,x,dog\r\n,cow\r\n\r\n");
  EXPECT_EQ(banks, (std::map<int, CategoryPackWords::Bank>{{3, {"CAT", "COW"}}, {7, {"DOG"}}}));
}

TEST_F(CategoryPacksTest, APackIsPaidOnce) {
  App::Player().SetCredits(450);
  Progress(12) = -1;
  EXPECT_TRUE(Packs::PurchasePack(12));
  EXPECT_EQ(CurrencyController::GetBalance(), 250);
  EXPECT_TRUE(Packs::IsPackOwned(12));
  EXPECT_FALSE(Packs::PurchasePack(3));  // 500
  EXPECT_FALSE(Packs::IsPackOwned(3));
  EXPECT_EQ(CurrencyController::GetBalance(), 250);
  App::Player().SetCredits(0);
  EXPECT_TRUE(Packs::PurchasePack(0));
  EXPECT_EQ(Packs::TotalPurchasedPacks(), 2);
}

TEST_F(CategoryPacksTest, EachWordComesOnceAndInTheSameOrderAfterARestart) {
  std::vector<std::string> words;
  for (Progress(4) = 0; !Packs::GetWordFromPack(4).empty(); Progress(4)++) {
    if (Progress(4) == 50) {
      Store::Flush();
      Store::Close();
      Store::Open(folder.path / "device");
    }
    words.push_back(Packs::GetWordFromPack(4));
  }
  auto bank = CategoryPackWords::Of(4);
  EXPECT_NE(words, bank);
  std::ranges::sort(words);
  std::ranges::sort(bank);
  EXPECT_EQ(words, bank);

  Progress(4) = 1;
  for (const char* damaged : {R"({"4": [0, 1000]})", R"({"4": 7})", "[]", "{"}) {
    Store::SetText("catpak_paklvlseq", damaged);
    EXPECT_FALSE(Packs::GetWordFromPack(4).empty()) << damaged;
  }
}

TEST_F(CategoryPacksTest, TwoPacksWinAPrizeAndThenItTakesThree) {
  App::Player().SetCredits(0);
  Complete(0);
  EXPECT_TRUE(Packs::IsPackCompleted(0));
  EXPECT_EQ(CategoryCompletionReward::ResolveNewlyCompletedPack(), nullptr);
  EXPECT_EQ(CategoryCompletionReward::ResolveNewlyCompletedPack(), nullptr);  // counted already
  EXPECT_EQ(CategoryCompletionReward::CurrentPacks(), 1);

  Complete(4);
  int pears = App::Player().Stars();
  const CategoryCompletionReward* won = CategoryCompletionReward::ResolveNewlyCompletedPack();
  ASSERT_TRUE(won);
  EXPECT_EQ(CurrencyController::GetBalance(), won->coins);
  EXPECT_EQ(App::Player().Stars() - pears, won->goldenCurrency);
  EXPECT_EQ(CategoryCompletionReward::CurrentPacks(), 0);
  EXPECT_EQ(CategoryCompletionReward::TargetPacks(), 3);
}

TEST_F(CategoryPacksTest, ASeasonalPackComesWithinItsWindow) {
  CategoryPackInfo winter = *CategoryPackInfo::Find(21);
  winter.timeLimited = true;
  winter.availableDate = {};
  winter.availableDuration = 0;
  EXPECT_FALSE(winter.IsAvailable());
  DateTime now = DeviceClock::UtcNow();
  winter.SetTimeLimited(now.AddDays(-1), 1.5f);
  EXPECT_TRUE(winter.IsAvailable());
  winter.SetTimeLimited(now.AddDays(-2), 1.5f);
  EXPECT_FALSE(winter.IsAvailable());
  winter.SetTimeLimited(now.AddDays(1), 1.5f);
  EXPECT_FALSE(winter.IsAvailable());
}
}  // namespace
