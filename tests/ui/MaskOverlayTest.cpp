#include "engine/controls/Button.h"
#include "tests/engine/input/HandsFixture.h"
#include "ui/tutorial/GameMaskOverlay.h"

namespace {
class MaskOverlayTest : public HandsFixture {
 protected:
  void SetUp() override {
    HandsFixture::SetUp();
    camera->orthographicSize = 12;  // the game's view differs from the overlay's own
    overlay = Templates::Load("ui/windows/MaskOverlay")->Instantiate()->Get<GameMaskOverlay>();
    row = Make(R"({"Canvas": {}, "children": [{"name": "Row", "size": [600, 200], "HorizontalLayout": {"spacing": 20},
      "children": [
        {"name": "A", "size": [100, 100], "rotation": 10, "Image": {}, "Button": {}},
        {"name": "B", "size": [100, 100], "Image": {}, "Button": {}},
        {"name": "C", "size": [100, 100], "scale": 0.5, "Image": {}, "Button": {}}]}]})")
              ->Find("Row");
    for (const char* name : {"A", "B", "C"}) buttons.push_back(row->Find(name));
    asking = SceneObject::Create("Window")->Add<Canvas>();
    Frames(2);
  }

  // Where the eye sees each, and how large.
  std::string Seen() const {
    std::string seen;
    for (SceneObject* button : buttons) {
      Camera* seeing = Canvas::Above(button)->GetCamera();
      Vec3 at = seeing->WorldToScreen(button->transform.Position());
      float scale = button->transform.WorldScale().x / seeing->ViewSize().y;
      seen += button->name + " " + std::to_string(std::lround(at.x)) + "," + std::to_string(std::lround(at.y)) + " × " +
              std::to_string(std::lround(scale * 1e6f)) + "  ";
    }
    return seen;
  }

  GameMaskOverlay* overlay;
  SceneObject* row;
  Component* asking;
  std::vector<SceneObject*> buttons;
};

TEST_F(MaskOverlayTest, WhatIsLiftedStaysInPlaceAndReturns) {
  std::string before = Seen();
  std::vector<SceneObject*> order = row->Children();
  overlay->ShowOverlay(*asking, {buttons[2], nullptr, buttons[0]});
  Frames(20);
  EXPECT_EQ(Seen(), before);
  EXPECT_FALSE(buttons[0]->IsBelow(row));

  int closed = 0;
  overlay->CloseOverlay([&] { closed++; });
  Frames(2);
  EXPECT_EQ(closed, 0);
  overlay->ShowOverlay(*asking, {buttons[1]});  // the close that is under way comes first
  EXPECT_EQ(closed, 1);
  EXPECT_TRUE(buttons[0]->IsBelow(row));
  overlay->CloseOverlay(true, [&] { closed++; });
  EXPECT_EQ(closed, 2);
  Frames(2);
  EXPECT_EQ(row->Children(), order);
  EXPECT_EQ(Seen(), before);
}

TEST_F(MaskOverlayTest, TheDarknessTakesTapsUnlessItMayNot) {
  int taps = 0;
  buttons[1]->Get<Button>()->clicked.Add([&] { taps++; });
  auto tap = [&] {
    Hands::Tap(camera->WorldToScreen(buttons[1]->transform.Position()).xy());
    Play();
    return taps;
  };
  overlay->ShowOverlay(*asking);
  EXPECT_EQ(tap(), 0);
  overlay->SetBlockRaycasts(false);
  EXPECT_EQ(tap(), 1);
  overlay->CloseOverlay(true);
  overlay->SetBlockRaycasts(true);
  EXPECT_EQ(tap(), 2) << "a closed overlay is in nobody's way";

  overlay->ShowOverlay(*asking, {buttons[0]});
  EXPECT_EQ(tap(), 2);
  asking->object->Destroy();
  Frames(2);
  EXPECT_TRUE(buttons[0]->IsBelow(row)) << "the darkness goes with whoever asked for it";
  EXPECT_EQ(tap(), 3);
}

TEST_F(MaskOverlayTest, WhatHasNoPlaceToReturnToGoes) {
  Ref<SceneObject> lifted = buttons[0];
  overlay->ShowOverlay(*asking, {buttons[0]});
  row->Destroy();
  Frames(2);
  overlay->CloseOverlay(true);
  Frames(2);
  EXPECT_FALSE(lifted);
}
}  // namespace
