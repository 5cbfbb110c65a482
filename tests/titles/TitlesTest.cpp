#include <gtest/gtest.h>

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/purchases/PurchaseModel.h"
#include "engine/app/Frame.h"
#include "titles/quillora/QLRMetaGameBehavior.h"
#include "ui/CUtils.h"
#include "ui/windows/WindowManager.h"

namespace {
class ForestBehavior : public MetaGameBehavior {};
const Title<ForestBehavior> forest(WordGames::Tessaloom);

TEST(TitlesTest, ATitleIsNeutralInWhatItLeavesOutAndLikeTheMainOneOnlyWithoutAnyClass) {
  for (int title : {0, 1, 9, 13, 14}) {
    GameBehavior behavior(static_cast<WordGames::GameNames>(title));
    EXPECT_TRUE(dynamic_cast<QLRMetaGameBehavior*>(behavior.metaGameBehavior.get())) << title;
  }
  GameBehavior own(WordGames::Tessaloom);
  EXPECT_TRUE(dynamic_cast<ForestBehavior*>(own.metaGameBehavior.get()));
  EXPECT_FALSE(own.metaGameBehavior->SupportsPets());
  EXPECT_FALSE(own.gameplayBehavior->SupportsPickerHint());
}

TEST(TitlesTest, SceneNamesLeadToTheirTypes) {
  QLRMetaGameBehavior title;
  const std::pair<const char*, SceneType> cases[] = {
      {"GameStoreScene", SceneType::Store},   {"LaunchScene_Neon", SceneType::Lobby},
      {"Game_Skeuomorphic", SceneType::Game}, {"minigame_framework", SceneType::Minigame},
      {"QLRPetsScene", SceneType::Pets},      {"anything", SceneType::Minigame},
  };
  for (auto& [name, type] : cases) EXPECT_EQ(title.GetSceneTypeFromSceneName(name), type) << name;
  EXPECT_EQ(title.GetSceneNameFromSceneType(SceneType::Special), "Special");
  EXPECT_EQ(title.GetSceneNameFromSceneType(SceneType::Lobby), "LaunchScene");
}

TEST(TitlesTest, SomePacksAreNotSold) {
  std::vector<PurchaseModel> packs;
  for (float price : {19.99f, 29.99f, 1.99f, 9.99f, 74.99f}) packs.emplace_back().salePrice = price;
  auto left = MetaGameBehavior().FilterStoreCreditPacksPerGame(packs);
  ASSERT_EQ(left.size(), 2);
  EXPECT_EQ(left[0].salePrice, 19.99f);
  EXPECT_EQ(left[1].salePrice, 9.99f);
}

TEST(TitlesTest, ABonusIsToldInWholePercent) {
  const std::pair<const char*, const char*> cases[] = {
      {"0.25", "25% EXTRA"}, {"0.125", "12% EXTRA"}, {"0.135", "14% EXTRA"}};
  for (auto& [share, text] : cases) {
    Decimal amount;
    ASSERT_TRUE(Decimal::Parse(share, amount));
    EXPECT_EQ(GameplayBehavior().StoreBonusAmountText(amount), text);
  }
}

// Window managers that only say which of them was asked.
std::string asked;
class FakeManager : public Component, public WindowManager {
 public:
  Component* ShowPaneMonolith(std::string_view windowClass, bool showNext) override {
    asked = object->name + " " + std::string(windowClass) + (showNext ? " next" : "");
    return this;
  }
  bool HasQueuedWindows() const override { return false; }
  bool CanShowWindows() const override { return canShow; }
  bool canShow = true;
};
class WGWindowManager : public FakeManager {};
class GameStoreWindowManager : public FakeManager {};
class MinigamesWindowManager : public FakeManager {};
REGISTER(WGWindowManager, Component);
REGISTER(GameStoreWindowManager, Component);
REGISTER(MinigamesWindowManager, Component);

TEST(TitlesTest, AWindowOpensInTheFamilyInFront) {
  QLRMetaGameBehavior title;
  EXPECT_EQ(title.OpenPauseMenu(), nullptr);
  SceneObject::Create("lobby")->Add<WGWindowManager>();
  EXPECT_TRUE(title.OpenPauseMenu());
  EXPECT_EQ(asked, "lobby WGFeatureMenu next");
  auto* store = SceneObject::Create("store")->Add<GameStoreWindowManager>();
  title.OpenPauseMenu();
  EXPECT_EQ(asked, "store WGFeatureMenu next");
  store->canShow = false;
  title.OpenPauseMenu();
  EXPECT_EQ(asked, "lobby WGFeatureMenu next");
  SceneObject::Create("minigame")->Add<MinigamesWindowManager>();
  title.OpenPauseMenu();
  EXPECT_EQ(asked, "minigame WGFeatureMenu next");
  Frame::End();
}

TEST(CUtilsTest, AFlightPathBendsToTheLeftOfItsWay) {
  EXPECT_EQ(CUtils::GetMiddlePoint({0, 0}, {2, 0}, 1), Vec3(1, 1));
  EXPECT_EQ(CUtils::GetMiddlePoint({0, 0}, {2, 0}, -1), Vec3(1, -1));
  EXPECT_EQ(CUtils::GetMiddlePoint({3, 4, 5}, {3, 4, 5}, 7), Vec3(3, 4, 5));
}

TEST(CUtilsTest, ListsSkipEmptyPartsAndRefuseWhatIsNoNumber) {
  EXPECT_EQ(CUtils::BuildListFromString<std::string>("one||two|", '|'), (std::vector<std::string>{"one", "two"}));
  EXPECT_EQ(CUtils::BuildListFromString<int>("3,14", ','), (std::vector<int>{3, 14}));
  EXPECT_TRUE(CUtils::BuildListFromString<int>("", ',').empty());
  EXPECT_THROW(CUtils::BuildListFromString<int>("3,x", ','), std::invalid_argument);
}
}  // namespace
