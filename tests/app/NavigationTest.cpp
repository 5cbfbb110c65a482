#include <gtest/gtest.h>

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/scenes/Bootstrapper.h"
#include "core/scenes/WGManagerLoader.h"
#include "engine/app/Frame.h"
#include "engine/objects/Templates.h"
#include "engine/storage/Resources.h"
#include "tests/engine/storage/TestFolder.h"
#include "ui/covers/ScreenFaderV2.h"

namespace {
class NavigationTest : public testing::Test {
 protected:
  void SetUp() override {
    for (const char* scene : {"First", "LaunchScene", "Game", "minigame_framework"})
      folder.Write("scenes/" + std::string(scene) + ".json", R"({"children": [{"tag": "background_image"}]})");
    App::Configuration().minigamesConfig.minigames = {{.scene = "Game", .deeplinkIndex = 2},
                                                      {.scene = "Gone", .deeplinkIndex = 3}};
    Resources::SetRoots({folder.path});
    Templates::Forget();
    Store::Delete("mrf_mini");
    Store::Delete("mrf_mini_dplnk");
    Scenes::Load("First");
    Wait(0);
  }
  void TearDown() override {
    Frame::End();
    Resources::SetRoots({});
    Templates::Forget();
  }

  static void Wait(float seconds) {
    for (float passed = 0; passed <= seconds; passed += 1 / 60.f) Frame::Run(1 / 60.f);
  }
  static std::string Loaded() {
    std::string names;
    for (Scene* scene : Scenes::Loaded())
      if (scene->name != "Survivors") names += " " + scene->name;
    return names;
  }

  TestFolder folder;
};

TEST_F(NavigationTest, TheFirstWayWaitsUntilScenesMayBeLoadedAndOnlyTheLastRequestCounts) {
  auto* ways = SceneObject::Create("Bootstrapper")->Add<Bootstrapper>();
  ways->HandleNoDeeplinkMinigame();
  ways->HandleDeeplinkMainGame();
  Wait(1);
  EXPECT_EQ(Loaded(), " First");
  NotificationCenter::PostNotification(nullptr, "UnlockSceneLoading");
  Wait(1);
  EXPECT_EQ(Loaded(), " Game");
  EXPECT_FALSE(Bootstrapper::hasEnteredMainGame);
}

TEST_F(NavigationTest, WhoCameForAMinigameAndNeverSawTheLobbyReturnsToThatMinigame) {
  struct Case {
    int minigame;
    bool entered;
    const char* scene;
  };
  for (auto [minigame, entered, scene] :
       {Case{0, false, " LaunchScene"}, Case{2, false, " minigame_framework"}, Case{2, true, " LaunchScene"},
        Case{3, false, " LaunchScene"}, Case{99, false, " LaunchScene"}}) {
    SetUp();
    Bootstrapper::currentMinigame = minigame;
    Bootstrapper::hasEnteredMainGame = entered;
    auto* ways = SceneObject::Create("Bootstrapper")->Add<Bootstrapper>();
    ways->UnlockSceneLoading();
    ways->HandleNoDeeplinkMinigame();
    Wait(1);
    EXPECT_EQ(Loaded(), scene);
    EXPECT_EQ(Bootstrapper::currentMinigame, minigame == 2 ? 2 : 0);  // one that has gone is forgotten
    EXPECT_EQ(Bootstrapper::hasEnteredMainGame, scene == std::string(" LaunchScene"));
    Frame::End();
  }
}

TEST_F(NavigationTest, AMissingSceneLeavesThePresentOneAndTheWaysOpen) {
  auto* ways = SceneObject::Create("Bootstrapper")->Add<Bootstrapper>();
  ways->LoadScene(SceneType::Leagues);
  ways->LoadScene(SceneType::Game);  // dropped: one is under way
  Wait(1);
  EXPECT_EQ(Loaded(), " First");
  EXPECT_FALSE(ways->IsLoadingScene());
  ways->LoadScene(SceneType::Game);
  Wait(1);
  EXPECT_EQ(Loaded(), " Game");
}

TEST_F(NavigationTest, AMinigameTakesThePlaceOfTheManagersAndLeavesNothingBehind) {
  auto* ways = SceneObject::Create("Bootstrapper")->Add<Bootstrapper>();
  SceneObject* managers = SceneObject::Create("managers");
  managers->Add<WGManagerLoader>();
  Ref<SceneObject> kept = managers;
  ways->HandlePlayMinigame(3);
  Wait(1);
  EXPECT_EQ(Loaded(), " minigame_framework");
  EXPECT_FALSE(kept);
  ways->HandleLeaveMinigame(false, "minigame_framework");
  Wait(2);
  EXPECT_EQ(Loaded(), " LaunchScene");
}

class CoverTest : public NavigationTest {
 protected:
  void SetUp() override {
    NavigationTest::SetUp();
    Json json;
    Json::Parse(R"({"CanvasGroup": {"alpha": 0, "blocksTaps": false}, "ScreenFaderV2": {"canvasGroup": "."}})", json);
    SceneObject* object = Templates::FromJson(json, "Fader")->Instantiate();
    object->Survive();
    cover = object->Get<ScreenFaderV2>();
    group = object->Get<CanvasGroup>();
  }
  Ref<ScreenFaderV2> cover;
  Ref<CanvasGroup> group;
};

TEST_F(CoverTest, TheCoverBorrowsTheBackgroundAndTakesAllTapsUntilTheNewSceneIsClear) {
  cover->GotoScene("Game");
  cover->GotoScene("LaunchScene");  // dropped
  EXPECT_TRUE(group->blocksTaps);
  Wait(0.2f);
  EXPECT_EQ(group->alpha, 1.f);
  Wait(0.1f);
  EXPECT_EQ(Loaded(), " Game");
  EXPECT_TRUE(group->blocksTaps);
  Wait(0.3f);
  EXPECT_EQ(group->alpha, 0.f);
  EXPECT_FALSE(group->blocksTaps);
  EXPECT_FALSE(cover->IsBusy());
  EXPECT_EQ(cover->object->Children().size(), 0);
}

TEST_F(CoverTest, ASceneThatCannotBeLoadedComesBackIntoView) {
  cover->GotoScene("Nowhere");
  Wait(1);
  EXPECT_EQ(Loaded(), " First");
  EXPECT_EQ(group->alpha, 0.f);
  EXPECT_FALSE(cover->IsBusy());
}

TEST_F(CoverTest, AClearCoverStaysOutOfOtherLoads) {
  Scenes::Load("Game", Scenes::Mode::Additive);
  Wait(0);
  EXPECT_FALSE(cover->IsBusy());
  cover->FadeOut();
  Wait(0.3f);
  Scenes::Load("LaunchScene");
  Wait(0.3f);
  EXPECT_EQ(group->alpha, 0.f);
}
}  // namespace
