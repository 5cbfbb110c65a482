/*
 * Opens a dropdown near the lower edge by touch, with twelve options of which some must be
 * scrolled to, and checks what is chosen. told gathers both the chosen indices and the taps that
 * get through to the button behind, so a tap that should merely close the list must leave it
 * empty. The Escape key needs the DeviceKeypressManager made in SetUp.
 */
#include "ui/lists/Dropdown.h"

#include "engine/input/Eyes.h"
#include "engine/input/Input.h"
#include "tests/engine/input/HandsFixture.h"
#include "ui/backkey/DeviceKeypressManager.h"

namespace {
// One near the lower edge with more options than rows.
class DropdownTest : public HandsFixture {
 protected:
  void SetUp() override {
    HandsFixture::SetUp();
    SceneObject::Create("Keys")->Add<DeviceKeypressManager>();
    canvas = Make(R"({"Canvas": {}, "children": [
      {"name": "behind", "size": [1080, 1920], "Image": {}, "Button": {}}, {"include": "ui/Dropdown", "at": [0, -700]}]})");
    choice = canvas->GetBelow<Dropdown>();
    canvas->Find("behind")->Get<Button>()->clicked.Add([this] { told += "behind "; });
    choice->changed.Add([this](int index) { told += std::to_string(index) + " "; });
    std::vector<std::string> numbers;
    for (int i = 0; i < 12; i++) numbers.push_back("No. " + std::to_string(i));
    // Index 1 is set after the listener was added, yet told does not get it: this first choice is
    // no change.
    choice->SetOptions(numbers, 1);
    Frames(2);
  }
  // Whether it can be seen and tapped.
  static bool Tap(const char* text) {
    // y counts from the bottom, so this passes over texts that begin below the screen.
    for (const Eyes::ShownText& shown : Eyes::Texts())
      if (shown.text == text && shown.rectangle.y > 0) return Hands::Tap(shown.rectangle.Center()), Play(), true;
    return false;
  }

  SceneObject* canvas = nullptr;
  Dropdown* choice = nullptr;
  std::string told;
};

TEST_F(DropdownTest, OneOptionIsChosenOfManyThatScroll) {
  EXPECT_EQ(choice->ChosenText(), "No. 1");
  // The middle of a design 1920 high is at 960, and the dropdown lies 700 below it, at 260.
  HandsFixture::Tap({540, 260});
  EXPECT_TRUE(choice->IsOpen());
  ASSERT_TRUE(Tap("No. 3"));
  EXPECT_FALSE(choice->IsOpen());
  EXPECT_EQ(choice->ChosenText(), "No. 3");

  HandsFixture::Tap({540, 260});
  Drag({{540, 400}, {540, 700}, {540, 900}});
  Frames(120);
  ASSERT_TRUE(Tap("No. 9"));
  EXPECT_EQ(told, "3 9 ");
}

TEST_F(DropdownTest, ATapElsewhereAndTheBackKeyOnlyCloseIt) {
  HandsFixture::Tap({540, 260});
  HandsFixture::Tap({540, 1800});
  EXPECT_FALSE(choice->IsOpen());
  HandsFixture::Tap({540, 260});
  Hands::Key("Escape");
  Frames(3);
  EXPECT_FALSE(choice->IsOpen());
  EXPECT_EQ(told, "");
  HandsFixture::Tap({540, 1800});
  EXPECT_EQ(told, "behind ");
}
}  // namespace
