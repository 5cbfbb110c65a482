#include "levels/packs/CategoryPacksManager.h"
#include "packs/CategoryPacksScreenMain.h"
#include "play/LevelCounters.h"
#include "play/MainController.h"
#include "tests/play/LevelFixture.h"

namespace {
class PackLevelTest : public LevelFixture {
 protected:
  void TearDown() override {
    CategoryPacksManager::ExitMode();
    LevelFixture::TearDown();
  }
  static void PlayPack() {
    CategoryPacksManager::OpenAndPlayPack(0);
    Pass(4);
  }
  static WordRegion& Board() { return *WordRegion::Instance(); }
};

TEST_F(PackLevelTest, ALevelLeftHalfwayGoesOnAfterOthersWerePlayed) {
  BeginAt(150);
  CategoryPacksManager::PurchasePack(0);
  PlayPack();
  std::string letters = Board().GetLevel()->word, packWord = CategoryPacksManager::GetWordFromPack();
  EXPECT_EQ(Board().GetLevel()->MainWord(), packWord);
  Swipe(Board().GetHiddenWords()[0]);
  auto hidden = Board().GetHiddenWords();
  std::string counted = MainController::Instance()->Counters().wordsCompleted;

  App::Title().LoadScene(SceneType::Game, true);
  Pass(4);
  EXPECT_FALSE(CategoryPacksManager::IsPlaying());
  EXPECT_NE(Board().GetLevel()->word, letters);
  EXPECT_EQ(MainController::Instance()->Counters().wordsCompleted, "|");
  Swipe(Board().GetHiddenWords()[0]);

  Open();  // the game was killed
  PlayPack();
  EXPECT_EQ(Board().GetLevel()->word, letters);
  EXPECT_EQ(Board().GetHiddenWords(), hidden);
  EXPECT_EQ(MainController::Instance()->Counters().wordsCompleted, counted);
}

TEST_F(PackLevelTest, FromThePacksTheBackKeyLeadsToTheLevelAndTheArrowHome) {
  BeginAt(150);
  std::string word = Board().GetHiddenWords()[0];
  CategoryPacksScreenMain::ShowMainScreen();
  CategoryPacksScreenMain::ShowMainScreen();
  Pass(1);
  EXPECT_FALSE(WheelFinger::Swipe(word));
  Hands::Key("Escape");
  Pass(1);
  EXPECT_FALSE(CategoryPacksScreenMain::Instance());
  Swipe(word);
  EXPECT_EQ(std::ranges::count(Board().GetHiddenWords(), word), 0);

  CategoryPacksScreenMain::ShowMainScreen();
  Pass(1);
  CategoryPacksScreenMain::Instance()->object->Find("Bar/BackButton")->Get<Button>()->Click();
  Pass(2);
  EXPECT_EQ(App::Title().GetActiveSceneType(), SceneType::Lobby);
  EXPECT_FALSE(CategoryPacksScreenMain::Instance());
}
}  // namespace
