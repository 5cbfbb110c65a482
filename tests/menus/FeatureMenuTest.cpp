#include "menus/featuremenu/WGFeatureMenu.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/controls/Button.h"
#include "menus/featuremenu/FeatureMenuItem.h"
#include "tests/net/GameFixture.h"

namespace {
int level = 0, pressed = 0;

// A feature of its own, for players from level 5 on, with something to collect.
const FeatureMenuEntry clubs(MenuPlace::Leagues, []() -> std::optional<FeatureMenuItemConfig> {
  if (level == 0) return {};
  return FeatureMenuItemConfig{.itemSprite = "icons/flag",
                               .featureNameText = "Los años",
                               .enabled = level >= 5,
                               .featureUnlockLevel = 5,
                               .featureActionable = true,
                               .onClickAction = [](WGFeatureMenu& menu) {
                                 pressed++;
                                 menu.HasNoInternet();
                               }};
});

// Another one has the same place.
const FeatureMenuEntry seasons(MenuPlace::Leagues, []() -> std::optional<FeatureMenuItemConfig> {
  if (level < 5) return {};
  return FeatureMenuItemConfig{.itemSprite = "icons/flag", .featureNameText = "Seasons", .enabled = true};
});

class FeatureMenuTest : public GameFixture {
 protected:
  void SetUp() override {
    pressed = 0;
    Begin("");
  }
  void TearDown() override {
    level = 0;
    GameFixture::TearDown();
  }

  static WindowQueue& Windows() { return *WGWindowManager::Instance(); }
  static SceneObject* Open() {
    SceneObject* menu = App::Title().OpenPauseMenu();
    FakeServer::Frames(30);
    return menu;
  }
  static SceneObject* Item(SceneObject* menu) { return menu->GetBelow<FeatureMenuItem>()->object; }
};

TEST_F(FeatureMenuTest, AFeatureIsLockedUntilThePlayerHasComeFarEnough) {
  level = 4;
  SceneObject* menu = Open();
  EXPECT_EQ(*Item(menu)->Find("Name")->Get<Text>()->text, "LOS AÑOS");
  EXPECT_EQ(*Item(menu)->Find("Lock/Level")->Get<Text>()->text, "LVL 5");
  EXPECT_FALSE(Item(menu)->Find("Badge")->IsActive());
  Item(menu)->Get<Button>()->Click();
  EXPECT_EQ(pressed, 0);

  Windows().CloseCurrentWindow();
  level = 5;
  menu = Open();
  EXPECT_EQ(*menu->GetAllBelow<FeatureMenuItem>()[1]->object->Find("Name")->Get<Text>()->text, "SEASONS");
  EXPECT_FALSE(Item(menu)->Find("Lock")->IsActive());
  EXPECT_TRUE(Item(menu)->Find("Badge")->IsActive());
  Item(menu)->Get<Button>()->Click();
  EXPECT_EQ(pressed, 1);
}

TEST_F(FeatureMenuTest, WithoutAConnectionTheMenuComesBackAndLeadsWhereItWouldHaveLed) {
  level = 5;
  int followed = 0;
  SceneObject* menu = Open();
  menu->Get<WGFeatureMenu>()->Action_OnClose = [&] { followed++; };
  Item(menu)->Get<Button>()->Click();
  FakeServer::Frames(30);
  EXPECT_TRUE(Windows().ShowingWindow("WGMessagePopup"));
  Windows().CurrentWindow()->GetBelow<Button>()->Click();
  FakeServer::Frames(30);
  EXPECT_TRUE(Windows().ShowingWindow("WGFeatureMenu"));
  EXPECT_EQ(followed, 0);
  Windows().CloseCurrentWindow();
  EXPECT_EQ(followed, 1);
}
}  // namespace
