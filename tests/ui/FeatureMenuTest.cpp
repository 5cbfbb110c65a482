/*
 * Puts features of its own into the pause menu and checks how they look, lock, act and scroll. The
 * entries are made once as globals, but their functions read level and others when called, so the
 * tests steer them through these two; at 0 they give nothing and leave the menu to the game's own
 * features. Item finds them again by their picture. The crowd serves to fill the menu past its ten
 * lines.
 */
#include "ui/featuremenu/WGFeatureMenu.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/controls/Button.h"
#include "engine/drawing/Screen.h"
#include "engine/input/Eyes.h"
#include "engine/input/Hands.h"
#include "tests/net/GameFixture.h"
#include "ui/featuremenu/FeatureMenuItem.h"

namespace {
int level = 0, pressed = 0;
constexpr const char* emblem = "icons/lamp";  // no feature of the game's own has it

// A feature of its own, for players from level 5 on, with something to collect.
const FeatureMenuEntry clubs(MenuPlace::Leagues, []() -> std::optional<FeatureMenuItemConfig> {
  if (level == 0) return {};
  return FeatureMenuItemConfig{.itemSprite = emblem,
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
  return FeatureMenuItemConfig{.itemSprite = emblem, .featureNameText = "Seasons", .enabled = true};
});

// So many more.
int others = 0;
// Each function keeps its own i but reads others anew, so with others at 3 the entries 0 to 2
// show.
const std::vector<FeatureMenuEntry> crowd = [] {
  std::vector<FeatureMenuEntry> entries;
  for (int i = 0; i < 15; i++)
    entries.emplace_back(MenuPlace::MoreGames, [i]() -> std::optional<FeatureMenuItemConfig> {
      if (i >= others) return {};
      return FeatureMenuItemConfig{.itemSprite = emblem, .featureNameText = "Feature", .enabled = true};
    });
  return entries;
}();

class FeatureMenuTest : public GameFixture {
 protected:
  void SetUp() override {
    Screen::Open({.width = 360, .height = 640, .window = false});
    pressed = 0;
    Begin("");
  }
  void TearDown() override {
    // The globals outlive the test, so they go back to 0 for the next one.
    level = others = 0;
    GameFixture::TearDown();
  }

  static WindowQueue& Windows() { return *WGWindowManager::Instance(); }
  static SceneObject* Open() {
    SceneObject* menu = App::Title().OpenPauseMenu();
    FakeServer::Frames(30);
    return menu;
  }
  // Of those above; the game's own features may stand before them.
  static SceneObject* Item(SceneObject* menu, int index = 0) {
    // index goes down at a match of the picture alone, since && stops before it otherwise; too
    // large an index gives null.
    for (FeatureMenuItem* item : menu->GetAllBelow<FeatureMenuItem>())
      if (*item->object->Find("Emblem/Icon")->Get<Image>()->picture == emblem && index-- == 0) return item->object;
    return nullptr;
  }
};

TEST_F(FeatureMenuTest, AFeatureIsLockedUntilThePlayerHasComeFarEnough) {
  level = 4;
  SceneObject* menu = Open();
  EXPECT_EQ(*Item(menu)->Find("Name")->Get<Text>()->text, "LOS AÑOS");
  EXPECT_EQ(*Item(menu)->Find("Lock/Level")->Get<Text>()->text, "LVL 5");
  EXPECT_FALSE(Item(menu)->Find("Badge")->IsActive());
  // A locked item takes the click without running its action.
  Item(menu)->Get<Button>()->Click();
  EXPECT_EQ(pressed, 0);

  Windows().CloseCurrentWindow();
  level = 5;
  menu = Open();
  EXPECT_EQ(*Item(menu, 1)->Find("Name")->Get<Text>()->text, "SEASONS");
  EXPECT_FALSE(Item(menu)->Find("Lock")->IsActive());
  EXPECT_TRUE(Item(menu)->Find("Badge")->IsActive());
  Item(menu)->Get<Button>()->Click();
  EXPECT_EQ(pressed, 1);
}

TEST_F(FeatureMenuTest, WithoutAConnectionTheMenuComesBackAndLeadsWhereItWouldHaveLed) {
  level = 5;
  int followed = 0;
  SceneObject* menu = Open();
  // The follow-up belongs to the closing of the menu by the player: giving way to the message must
  // not run it, and the menu that comes back must still have it.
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

TEST_F(FeatureMenuTest, TenLinesAreInSightAndFurtherOnesScroll) {
  others = 0;
  // At level 0 the menu holds the game's own features alone. The crowd makes up what is missing to
  // ten, which works as long as there are no more than ten of them.
  others = 10 - static_cast<int>(Open()->GetAllBelow<FeatureMenuItem>().size());
  Windows().CloseCurrentWindow();
  auto hidden = [](SceneObject* menu) {
    // Counts the items that could be pressed but have no point in sight to tap.
    return std::ranges::count_if(menu->GetAllBelow<FeatureMenuItem>(), [](FeatureMenuItem* item) {
      return item->object->Get<Button>()->interactable && !Eyes::TapPoint(item->object);
    });
  };
  EXPECT_EQ(hidden(Open()), 0);
  Windows().CloseCurrentWindow();
  others = 15;
  SceneObject* menu = Open();
  EXPECT_GT(hidden(menu), 0);
  SceneObject* last = menu->GetAllBelow<FeatureMenuItem>().back()->object;
  // Drags upwards by 900 to bring up the end of the list, then leaves 120 frames for it to come to
  // rest.
  Hands::Drag({Hands::FromDesign({540, 600}), Hands::FromDesign({540, 1500})});
  FakeServer::Frames(120);
  EXPECT_TRUE(Eyes::TapPoint(last));
  EXPECT_TRUE(Eyes::CutControls().empty());
}
}  // namespace
