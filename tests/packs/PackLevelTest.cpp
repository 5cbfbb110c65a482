#include "packs/CategoryPacksManager.h"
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
}  // namespace
