/*
 * Drives buttons, toggles and sliders with simulated input and checks both what they show and what
 * they report. The tests build a scene from JSON, send taps, drags or pointer moves through the
 * Hands helpers, let frames pass and then read states, pictures or positions. Where several
 * reports are expected, the callbacks append to one string, so their order is checked along with
 * their values.
 */
#include "engine/controls/Button.h"
#include "engine/controls/Slider.h"
#include "engine/controls/Toggle.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Image.h"
#include "tests/engine/input/HandsFixture.h"

namespace {
class ControlsTest : public HandsFixture {};
using State = Selectable::State;

TEST_F(ControlsTest, AButtonShowsHowThePointerStandsToIt) {
  SceneObject* canvas = Make(R"({"Canvas": {}, "CanvasGroup": {}, "children": [
    {"name": "a", "size": [200, 200], "Image": {"picture": "buttons/green"},
     "Button": {"pressedPicture": "*_pressed", "disabledPicture": "buttons/grey", "highlightedTint": "#FF0000", "sink": 12},
     "children": [{"name": "label", "at": [0, 5]}]}]})");
  SceneObject* button = canvas->Find("a");
  Image* image = button->Get<Image>();
  const Transform& label = button->Find("label")->transform;
  float high = label.Position().y;

  Hands::Press({270, 480});
  Frames();
  EXPECT_EQ(*image->instead, "buttons/green_pressed");
  // The sink is 12 layout units, which Position() measures as 0.12: a hundred units make one.
  EXPECT_NEAR(high - label.Position().y, 0.12f, 1e-4);
  // The press is still held here. Leaving the button lifts it, and coming back before the release
  // must not leave the pressed picture behind.
  Hands::Move({270, 900});
  Frames();
  EXPECT_EQ(button->Get<Button>()->GetState(), State::Normal);
  Hands::Move({270, 480});
  Hands::Release({270, 480});
  Frames();
  EXPECT_EQ(*image->instead, "");
  float highest = 0;
  for (int i = 0; i < 30; i++) {
    // The label springs past its resting height before it settles, so the peak is kept as well as
    // the end.
    highest = std::max(highest, label.Position().y);
    Frames();
  }
  EXPECT_GT(highest, high + 0.005f);
  EXPECT_NEAR(label.Position().y, high, 1e-5);

  Hands::Move({270, 480});  // a mouse without a press
  Frames(20);
  EXPECT_EQ(image->Tint(), (Color{1, 0, 0, 1}));
  // Switching off the group does not bring up the disabled picture; that takes the button's own
  // flag, cleared further down.
  canvas->Get<CanvasGroup>()->interactable = false;
  Frames(20);
  EXPECT_EQ(*image->instead, "");
  button->Get<Button>()->interactable = false;
  Frames(20);
  EXPECT_EQ(*image->instead, "buttons/grey");
  EXPECT_EQ(image->Tint(), Color());
  // The source shows grey at this moment. The copy must still carry buttons/green as its real
  // picture and drop the grey one once it is enabled.
  Image* copy = button->Instantiate(canvas)->Get<Image>();
  copy->object->Get<Button>()->interactable = true;
  Frames();
  EXPECT_EQ(*copy->instead, "");
  EXPECT_EQ(*copy->picture, "buttons/green");
}

TEST_F(ControlsTest, AButtonSwitchedOffWhilePressedForgetsThePress) {
  SceneObject* canvas = Make(R"({"Canvas": {}, "children": [{"name": "a", "size": [200, 200], "Image": {},
    "Button": {"sink": 12}}]})");
  SceneObject* button = canvas->Find("a");
  Hands::Press({270, 480});
  Frames();
  // No release has arrived, so switching off must itself clear the pressed state and the offset of
  // the sunken content.
  button->SetActive(false);
  button->SetActive(true);
  EXPECT_EQ(button->Get<Button>()->GetState(), State::Normal);
  EXPECT_EQ(button->transform.ContentOffset(), Vec2());
  int clicks = 0;
  button->Get<Button>()->clicked.Add([&] { clicks++; });
  button->Get<Button>()->Click();
  button->SetActive(false);
  // A click from code counts only while the object is active, so this one adds nothing.
  button->Get<Button>()->Click();
  EXPECT_EQ(clicks, 1);
}

class Greeting : public Component {
 public:
  std::string text = "-", told = "created";
  int updates = 0;

 protected:
  void Enabled() override { told += " enabled:" + text; }
  void Start() override { told += " start:" + text; }
  void Update() override {
    // Only the first update is noted, so the expected text does not depend on how many frames a
    // tap takes.
    if (updates++ == 0) told += " update";
  }
};
REGISTER(Greeting, Component);

TEST_F(ControlsTest, AWindowIsFilledInByTheTapThatOpensIt) {
  SceneObject* canvas =
      Make(R"({"Canvas": {}, "children": [{"name": "a", "size": [200, 200], "Image": {}, "Button": {}}]})");
  Greeting* greeting = nullptr;
  // Enabled() runs inside Make(), before the text is set, and records "-". Start() comes after the
  // assignment and records "hello", which is what lets an opener fill in a window after making it.
  canvas->GetBelow<Button>()->clicked.Add([&] {
    greeting = Make(R"({"Greeting": {}})", canvas)->Get<Greeting>();
    greeting->text = "hello";
  });
  Tap({540, 960});
  ASSERT_TRUE(greeting);
  EXPECT_EQ(greeting->told, "created enabled:- start:hello update");
}

TEST_F(ControlsTest, OneToggleOfAGroupIsOn) {
  // The mark of a shows while a is on, that of b while b is off, so with a chosen both are active.
  SceneObject* canvas = Make(R"({"Canvas": {}, "ToggleGroup": {}, "children": [
    {"name": "a", "size": [200, 200], "Image": {}, "Toggle": {"group": "Root", "on": true, "shownOn": "mark"},
     "children": [{"name": "mark"}]},
    {"name": "b", "at": [0, 400], "size": [200, 200], "Image": {}, "Toggle": {"group": "Root", "shownOff": "mark"},
     "children": [{"name": "mark"}]}]})");
  Toggle *a = canvas->Find("a")->Get<Toggle>(), *b = canvas->Find("b")->Get<Toggle>();
  std::string told;
  a->changed.Add([&](bool on) { told += on ? "a " : "-a "; });
  b->changed.Add([&](bool on) { told += on ? "b " : "-b "; });
  Tap({540, 960});  // the one that is on stays on
  EXPECT_EQ(told, "");
  // The toggle that goes off reports before the one that comes on, whether a tap or SetOn() made
  // the change.
  Tap({540, 1360});
  a->SetOn(true);
  EXPECT_EQ(told, "-a b -b a ");
  EXPECT_EQ(canvas->Get<ToggleGroup>()->Chosen(), a);
  EXPECT_TRUE(canvas->Find("a/mark")->IsActive() && canvas->Find("b/mark")->IsActive());
  canvas->Get<ToggleGroup>()->allowsNone = true;
  Tap({540, 960});
  EXPECT_EQ(canvas->Get<ToggleGroup>()->Chosen(), nullptr);
  EXPECT_FALSE(canvas->Find("a/mark")->IsActive());
}

TEST_F(ControlsTest, ASliderFillsAndReportsAndMovesOnlyByItsGrip) {
  SceneObject* canvas = Make(R"({"Canvas": {}, "children": [
    {"name": "bar", "size": [400, 40], "Image": {}, "Slider": {"highest": 10, "whole": true, "value": 5, "fill": "fill"},
     "children": [{"name": "fill", "anchor": [0, 0, 1, 1]}]}]})");
  SceneObject* bar = canvas->Find("bar");
  const Transform& fill = bar->Find("fill")->transform;
  std::string told;
  bar->Get<Slider>()->changed.Add([&](float value) { told += std::to_string(int(value)) + " "; });
  // A value of 5 out of 10 fills half of the 400 units.
  EXPECT_EQ(fill.Size().x, 200);
  bar->Get<Slider>()->SetValue(7.4f);
  // Before this 7.4 became 7; NaN changes and reports nothing, and 99 is held at the highest
  // value, 10.
  bar->Get<Slider>()->SetValue(std::nanf(""));
  bar->Get<Slider>()->SetValue(99);
  EXPECT_EQ(told, "7 10 ");
  // Without a grip, a tap a quarter of the way along leaves the bar full.
  Tap({440, 960});
  EXPECT_EQ(fill.Size().x, 400);
  bar->Add<SliderGrip>();
  // The bar runs from 340 to 740, 40 units to a step: 460 gives 3, 540 gives 5, and 100 lies
  // before the start and gives 0.
  Drag({{460, 960}, {540, 960}, {100, 900}});
  EXPECT_EQ(bar->Get<Slider>()->Value(), 0);
  EXPECT_TRUE(told.starts_with("7 10 3 4 5 ") && told.ends_with(" 0 ")) << told;
}
}  // namespace
