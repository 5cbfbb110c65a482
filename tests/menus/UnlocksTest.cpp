#include "core/app/App.h"
#include "engine/drawing/Screen.h"
#include "engine/interface/CanvasGroup.h"
#include "menus/unlocks/WGTaskController.h"
#include "player/Player.h"
#include "tests/engine/objects/Make.h"
#include "tests/net/GameFixture.h"
#include "ui/tooltips/DynamicToolTip.h"
#include "ui/widgets/WGUnlockableUIElement.h"

namespace {
class TrialFeature : public WGUnlockableUIElement {
 public:
  static inline bool hidden;
  static inline int opened;

 private:
  bool FeatureHidden() const override { return hidden; }
  int UnlockLevel() const override { return 6; }
  void OnClickUnlocked() override { opened++; }
};
REGISTER(TrialFeature, WGUnlockableUIElement);

class UnlocksTest : public GameFixture {
 protected:
  void SetUp() override {
    Screen::Open({.width = 540, .height = 960, .window = false});
    Begin("");
    TrialFeature::hidden = false;
    TrialFeature::opened = 0;
    button = Make(R"({"Canvas": {}, "children": [{"name": "Feature", "size": [200, 200], "Image": {}, "Button": {},
      "TrialFeature": {}}]})")
                 ->Find("Feature")
                 ->Get<Button>();
  }
  void TearDown() override {
    GameFixture::TearDown();
    Screen::Close();
  }
  void Tap() {
    FakeServer::Frames(1);
    button->object->Get<TrialFeature>()->OnPointerClick({});
    button->Click();
  }

  Button* button = nullptr;
};

TEST_F(UnlocksTest, AFeatureOpensAtItsLevelAndSaysSoBefore) {
  App::Player().level = 5;
  Tap();
  Tap();
  EXPECT_EQ(Objects::All<DynamicToolTip>().size(), 1u);
  EXPECT_EQ(TrialFeature::opened, 0);
  App::Player().level = 6;
  FakeServer::Frames(61);
  Tap();
  EXPECT_EQ(TrialFeature::opened, 1);
}

TEST_F(UnlocksTest, APressLooksAgainBeforeItOpensAnything) {
  App::Player().level = 6;
  Tap();
  TrialFeature::hidden = true;
  Tap();
  EXPECT_EQ(TrialFeature::opened, 1);
  EXPECT_EQ(button->object->Get<CanvasGroup>()->alpha, 0);
  TrialFeature::hidden = false;
  FakeServer::Frames(61);
  Tap();
  EXPECT_EQ(TrialFeature::opened, 2);
}
}  // namespace
