/*
 * Lets the autopilot press buttons on a canvas and checks its choices through the names collected
 * in pressed. Time passes by hand: Steps() moves the stopped clock and the frames on together,
 * three seconds for each step. ShortPlay stands in for a level, which a button can switch on and
 * one action ends.
 */
#include "core/autopilot/AutopilotManager.h"
#include "engine/controls/Button.h"
#include "engine/interface/Image.h"
#include "engine/time/DeviceClock.h"
#include "tests/engine/input/HandsFixture.h"

namespace {
// Play that is over after each action.
class ShortPlay : public AutopilotGameplay {
 public:
  static inline bool isOn;

 private:
  bool IsExecutable() override { return isOn; }
  void RunAction() override { isOn = false; }
};
REGISTER(ShortPlay, AutopilotGameplay);

class AutopilotTest : public HandsFixture {
 protected:
  void SetUp() override {
    HandsFixture::SetUp();
    DeviceClock::StopAt(DateTime(2026, 1, 1, 12));
    canvas = SceneObject::Create("Canvas");
    canvas->Add<Canvas>();
    pilot = SceneObject::Create("Pilot")->Add<AutopilotManager>();
  }
  void TearDown() override {
    HandsFixture::TearDown();
    DeviceClock::Reset();
  }

  Button* AddButton(const std::string& name, float y) {
    SceneObject* object = SceneObject::Create(name, canvas);
    object->transform.SetSize({300, 100});
    object->transform.SetAnchoredPosition({0, y});
    object->Add<Image>();
    Button* button = object->Add<Button>();
    button->clicked.Add(Action([this, name] { pressed += name + " "; }));
    return button;
  }
  // So many of the pilot's steps.
  void Steps(int count) {
    // 180 frames of 1/60 s. The five frames after the loop leave the clock alone and let a press
    // that has begun come to its end.
    for (int i = 0; i < count * 180; i++) {
      DeviceClock::Shift(TimeSpan::FromSeconds(1 / 60.));
      Frames();
    }
    Frames(5);
  }

  SceneObject* canvas = nullptr;
  AutopilotManager* pilot = nullptr;
  std::string pressed;
};

TEST_F(AutopilotTest, PressesWhatItHasPressedLeastUnlessToldOtherwise) {
  AddButton("A", 300);
  AddButton("B", 100);
  // Reads the setting from JSON into the component. Quit has been pressed least of all from then
  // on, yet must not turn up in pressed.
  AddButton("Quit", -100)
      ->object->Add<AutopilotButton>()
      ->Class()
      .Read(canvas->Find("Quit")->Get<AutopilotButton>(), Json::Object({{"exclude", true}}));
  Steps(2);
  EXPECT_TRUE(pressed == "A B " || pressed == "B A ") << pressed;
  pressed.clear();
  pilot->AddIgnore("B", true);
  pilot->AddInstruction({"Missing"}, true);  // stands in nobody's way
  Steps(2);
  EXPECT_EQ(pressed, "A A ");
  pilot->AddInstruction({"Canvas/B", "A"}, true);
  Steps(3);
  // B is pressed although it is ignored, because the instruction names it. A follows as its second
  // part, and the third step is free choice again, without B.
  EXPECT_EQ(pressed, "A A B A A ");
}

TEST_F(AutopilotTest, StopsWhenThereHasBeenNothingToDoForAMinute) {
  Button* button = AddButton("A", 0);
  Steps(1);
  button->interactable = false;
  // 19 steps are 57 seconds, still under the minute, and two more make 63. A button that works
  // again must not wake the stopped pilot.
  Steps(19);
  EXPECT_FALSE(pilot->IsStopped());
  Steps(2);
  EXPECT_TRUE(pilot->IsStopped());
  button->interactable = true;
  Steps(2);
  EXPECT_EQ(pressed, "A ");
}

TEST_F(AutopilotTest, GoesBackToPlayByTheWayItKnowsHoweverNewTheRestIs) {
  SceneObject::Create("Play")->Add<ShortPlay>();
  AddButton("Back", 300)->clicked.Add(Action([] { ShortPlay::isOn = true; }));
  // Long enough to learn that Back leads to play. By the count of presses alone, New would then be
  // chosen in all 17 steps.
  Steps(50);
  AddButton("New", 100);
  pressed.clear();
  Steps(17);
  EXPECT_TRUE(pressed.starts_with("New New ")) << pressed;
  EXPECT_TRUE(pressed.ends_with("New Back ")) << pressed;
}
}  // namespace
