/*
 * Plays taps, swipes and mouse moves on small scenes and compares the events that objects receive,
 * in order, with an expected string. The teller components write to the shared string through
 * Tell, and Told hands it over and empties it, so each comparison starts afresh. Scenes are JSON,
 * and their positions are design units counted from the middle of a 1080 by 1920 canvas, two units
 * to a pixel. Table tests destroy their canvas after each case, as it would otherwise lie under
 * the next one. The last tests ask Eyes what can be tapped or read.
 */
#include "engine/input/Pointer.h"

#include "engine/controls/Button.h"
#include "engine/input/Eyes.h"
#include "tests/engine/input/HandsFixture.h"

namespace {
std::string told;  // what happened, in order; movements of a drag count once

// Drops an entry when the string already ends with it, so a drag over many frames leaves one
// "drag:a". Two equal taps in a row would merge too, unless Told is called between them.
void Tell(const std::string& what) {
  if (!told.ends_with(what)) told += (told.empty() ? "" : " ") + what;
}

// Each listens to one kind of event and says its object's name with it.
class PressTeller : public Component, public PressHandler {
  void OnPointerDown(const PointerEvent&) override { Tell("press:" + object->name); }
  void OnPointerUp(const PointerEvent&) override { Tell("release:" + object->name); }
};
REGISTER(PressTeller, Component);
class ClickTeller : public Component, public ClickHandler {
  void OnPointerClick(const PointerEvent&) override { Tell("click:" + object->name); }
};
REGISTER(ClickTeller, Component);
class DragTeller : public Component, public DragHandler {
  void OnBeginDrag(const PointerEvent&) override { Tell("begin:" + object->name); }
  // Says "clickable:" if a drag arrives while the press could still become a click, which would
  // show up as a mismatch, since the tests expect "drag:".
  void OnDrag(const PointerEvent& event) override { Tell((event.clickable ? "clickable:" : "drag:") + object->name); }
  void OnEndDrag(const PointerEvent&) override { Tell("end:" + object->name); }
};
REGISTER(DragTeller, Component);
class HoverTeller : public Component, public HoverHandler {
  void OnPointerEnter(const PointerEvent& event) override {
    // A finger that is down makes the event dragging or clickable and gives "sweep:"; a mouse
    // moving with nothing pressed gives "enter:".
    Tell((event.dragging || event.clickable ? "sweep:" : "enter:") + object->name);
  }
  void OnPointerExit(const PointerEvent&) override { Tell("exit:" + object->name); }
};
REGISTER(HoverTeller, Component);
// Calls the click off during the press, so the ClickTeller beside it on the same object must stay
// silent.
class ClickRefuser : public Component, public PressHandler {
  void OnPointerDown(const PointerEvent&) override { Pointer::CallOffClick(); }
};
REGISTER(ClickRefuser, Component);

class PointerTest : public HandsFixture {
 protected:
  void SetUp() override {
    HandsFixture::SetUp();
    // The string is global and outlives a test, so leftovers from the one before are cleared here.
    told.clear();
  }
  static std::string Told() { return std::exchange(told, {}); }
};

const Vec2 Middle{540, 960}, Above{540, 1400};

TEST_F(PointerTest, EventsComeInTheirOrderAndGoToTheirTargets) {
  enum { Tapped, Swiped, SwipedOff };
  struct {
    const char *what, *scene;
    // Swiped is a short drag that stays on the object under the finger; SwipedOff ends 440 units
    // higher, outside a 200 unit object in the middle.
    int how;
    const char* told;
  } cases[] = {
      {"a swipe on an object that takes everything",
       R"([{"name": "a", "size": [1000, 1000], "Image": {}, "PressTeller": {}, "ClickTeller": {}, "DragTeller": {}}])",
       Swiped, "press:a begin:a drag:a release:a end:a"},
      {"a tap on it",
       R"([{"name": "a", "size": [1000, 1000], "Image": {}, "PressTeller": {}, "ClickTeller": {}, "DragTeller": {}}])",
       Tapped, "press:a release:a click:a"},
      {"the release follows the pressed object, the click does not",
       R"([{"name": "a", "size": [200, 200], "Image": {}, "PressTeller": {}, "ClickTeller": {}}])", SwipedOff,
       "press:a release:a"},
      {"where nobody takes drags a shaky finger still clicks",
       R"([{"name": "a", "size": [1000, 1000], "Image": {}, "ClickTeller": {}}])", Swiped, "click:a"},
      {"what an object does not take climbs to its parents",
       R"([{"name": "a", "ClickTeller": {}, "children": [
         {"name": "b", "PressTeller": {}, "children": [{"name": "c", "size": [200, 200], "Image": {}}]}]}])",
       Tapped, "press:b release:b click:a"},
      {"a button in a list is released as soon as the list moves",
       R"([{"name": "a", "DragTeller": {}, "children": [
         {"name": "b", "size": [200, 200], "Image": {}, "PressTeller": {}, "ClickTeller": {}}]}])",
       Swiped, "press:b begin:a release:b drag:a end:a"},
      {"the foremost one takes it, and a group that blocks nothing lets it through",
       R"([{"name": "a", "size": [200, 200], "Image": {}, "ClickTeller": {}},
           {"name": "b", "size": [200, 200], "Image": {}, "ClickTeller": {}},
           {"CanvasGroup": {"blocksTaps": false}, "children": [
             {"name": "c", "size": [200, 200], "Image": {}, "ClickTeller": {}}]}])",
       Tapped, "click:b"},
      {"a handler calls the click off",
       R"([{"name": "a", "size": [200, 200], "Image": {}, "ClickTeller": {}, "ClickRefuser": {}}])", Tapped, ""},
      {"a finger sweeps over what lies on its way",
       R"([{"name": "a", "size": [200, 200], "Image": {}, "HoverTeller": {}},
           {"name": "b", "at": [0, 440], "size": [200, 200], "Image": {}, "HoverTeller": {}}])",
       SwipedOff, "sweep:a exit:a sweep:b exit:b"},
  };
  // Where one object takes both press and drag, its release waits for the finger: begin, drag,
  // release, end. Where the list around a button takes the drag, the button is released right
  // after begin and before the first drag, so it does not look pressed while the list moves. Later
  // siblings lie in front, so b wins over a, and c is passed over because its group blocks
  // nothing.
  for (auto& [what, scene, how, expected] : cases) {
    SceneObject* canvas = Make(std::string(R"({"Canvas": {}, "children": )") + scene + "}");
    if (how == Tapped)
      Tap(Middle);
    else
      Drag({Middle, how == Swiped ? Vec2{580, 980} : Above}, 6);
    EXPECT_EQ(Told(), expected) << what;
    canvas->DestroyNow();
  }
}

// "a" is a small button in the middle, 60 units wide; 130 are as good as hit.
TEST_F(PointerTest, ATapBesideASmallControlCounts) {
  const std::string a = R"({"name": "a", "size": [60, 60], "Image": {}, "Button": {}, "ClickTeller": {}})";
  struct {
    const char* what;
    std::string scene;
    // The reach of a small control is 130 / 2 = 65 units from its middle, so 63 still hits and 67
    // does not. A neighbour 90 units away halves the gap at 45: 44 goes to a and 46 to b.
    float beside;  // of its middle
    const char* told;
  } cases[] = {
      {"as far as a thumb reaches", "[" + a + "]", 63, "click:a"},
      {"and no further", "[" + a + "]", 67, ""},
      {"over a background, even one that is tapped to go on", R"([{"size": [999, 999], "Image": {},
        "ClickTeller": {}}, )" + a + "]",
       60, "click:a"},
      {"half the way to the next one", "[" + a + R"(, {"name": "b", "at": [90, 0], "size": [60, 60], "Image": {},
        "Button": {}, "ClickTeller": {}}])",
       44, "click:a"},
      {"from there on it is the next one's", "[" + a + R"(, {"name": "b", "at": [90, 0], "size": [60, 60], "Image": {},
        "Button": {}, "ClickTeller": {}}])",
       46, "click:b"},
      {"nothing is taken from a large one, nor does that grow", "[" + a + R"(, {"name": "b", "at": [150, 0],
        "size": [200, 200], "Image": {}, "Button": {}, "ClickTeller": {}}])",
       45, ""},
      {"what was really hit comes first, though it lies behind", R"([{"name": "b", "at": [130, 0], "size": [200, 200],
        "Image": {}, "Button": {}, "ClickTeller": {}}, )" + a + "]",
       35, "click:b"},
      {"letters side by side keep their borders", R"([{"name": "a", "size": [116, 116], "Image": {}, "Button": {},
        "ClickTeller": {}}, {"name": "b", "at": [116, 0], "size": [116, 116], "Image": {}, "Button": {},
        "ClickTeller": {}}])",
       59, "click:b"},
      {"a window covers it", "[" + a + R"(, {"size": [999, 999], "Image": {}}])", 40, ""},
      {"a window covers only the button", "[" + a + R"(, {"size": [70, 70], "Image": {}}])", 40, ""},
      {"it is scrolled out of sight", R"([{"at": [100, 0], "size": [130, 200], "Mask": {}, "children": [
        {"name": "a", "at": [-100, 0], "size": [60, 60], "Image": {}, "Button": {}, "ClickTeller": {}}]}])",
       40, ""},
  };
  // The large neighbour begins at 50 and a ends at 30, so a reaches only to 40; a tap at 45 hits
  // neither, because large controls do not grow. Letters 116 wide meet at 58, so 59 belongs to b
  // although a would reach 65. The small window ends at 35, but it hides the whole button, so a
  // tap at 40 beside it finds nothing. The mask shows 35 to 165 while its button ends at 30, so
  // that button is out of sight and has no reach.
  for (auto& [what, scene, beside, expected] : cases) {
    SceneObject* canvas = Make(R"({"Canvas": {}, "children": )" + scene + "}");
    Tap(Middle + Vec2{beside, 0});
    EXPECT_EQ(Told(), expected) << what;
    canvas->DestroyNow();
  }
}

TEST_F(PointerTest, ASwipeBesideASmallControlGoesToTheBoardUnlessTheControlMovesWithIt) {
  const std::string button = R"({"name": "a", "size": [60, 60], "Image": {}, "Button": {}, "ClickTeller": {}})";
  SceneObject* board = Make(R"({"Canvas": {}, "children": [
    {"name": "board", "size": [999, 999], "Image": {}, "DragTeller": {}}, )" +
                            button + "]}");
  // The button ends 30 units from the middle, so a start at 40 is beside it but within its reach.
  Drag({Middle + Vec2{40, 0}, Middle + Vec2{200, 0}});
  // Even a plain tap here does not reach the button: the board takes drags and is not the button's
  // parent, so it keeps what lands on it.
  Tap(Middle + Vec2{40, 0});
  EXPECT_EQ(Told(), "begin:board drag:board end:board");
  board->DestroyNow();
  Make(R"({"Canvas": {}, "children": [
    {"name": "list", "size": [999, 999], "Image": {}, "DragTeller": {}, "children": [)" +
       button + "]}]}");
  // The list is the button's parent and moves it along. The swipe still goes to the list, but the
  // tap at the same place now counts for the button.
  Drag({Middle + Vec2{40, 0}, Middle + Vec2{200, 0}});
  Tap(Middle + Vec2{40, 0});
  EXPECT_EQ(Told(), "begin:list drag:list end:list click:a");
}

TEST_F(PointerTest, ATapOnADisabledButtonReachesOnlyTheOthersBesideIt) {
  SceneObject* canvas = Make(R"({"Canvas": {}, "children": [{"name": "a", "size": [200, 200], "Image": {},
    "Button": {"interactable": false}, "ClickTeller": {}}]})");
  Button* button = canvas->GetBelow<Button>();
  // Button and ClickTeller sit on the same object and both hear clicks. Disabling the button
  // silences only its own callback; once enabled, it is told before the ClickTeller.
  button->clicked.Add([] { Tell("button"); });
  Tap(Middle);
  EXPECT_EQ(Told(), "click:a");
  button->interactable = true;
  Tap(Middle);
  EXPECT_EQ(Told(), "button click:a");
}

TEST_F(PointerTest, ADragBeginsAfterItsDistance) {
  Make(R"({"Canvas": {}, "children": [{"name": "a", "size": [1000, 1000], "Image": {}, "DragTeller": {}}]})");
  auto swipe = [&](float pixels) {
    // Calls Hands directly because the threshold is in pixels, whereas the fixture's Drag takes
    // design units.
    Hands::Drag({{270, 480}, {270 + pixels, 480}});
    Play();
    return Told();
  };
  EXPECT_EQ(swipe(9), "");
  EXPECT_EQ(swipe(11), "begin:a drag:a end:a");
  Pointer::dragThreshold = 30;
  EXPECT_EQ(swipe(29), "");
  // The threshold is static and would stay at 30 for the tests that follow.
  Pointer::dragThreshold = 10;
}

TEST_F(PointerTest, APressCanBePolledAndOutlivesItsTarget) {
  SceneObject* canvas = Make(R"({"Canvas": {}, "children": [
    {"name": "a", "size": [200, 200], "Image": {}, "PressTeller": {}, "DragTeller": {}}]})");
  Hands::Press({270, 480});
  Frames();
  EXPECT_TRUE(Pointer::IsHeld() && Pointer::WasPressed());
  // The press is in the middle of the screen, and the camera stands at x = 0.
  EXPECT_NEAR(Pointer::WorldPosition().x, 0, 1e-4);
  // The target disappears while the finger is down. The move of 120 pixels and the release must
  // neither reach it nor end the press early, so "press:a" remains the only entry, while Pointer
  // can still be polled.
  canvas->Find("a")->DestroyNow();
  Hands::Move({270, 600});
  Frames();
  EXPECT_TRUE(Pointer::IsHeld() && !Pointer::WasPressed());
  Hands::Release({270, 600});
  Frames();
  EXPECT_TRUE(!Pointer::IsHeld() && Pointer::WasReleased());
  Frames();
  EXPECT_FALSE(Pointer::WasReleased());
  EXPECT_EQ(Told(), "press:a");
}

TEST_F(PointerTest, AnObjectThatComesUnderARestingMouseIsEntered) {
  SceneObject* canvas = Make(R"({"Canvas": {}, "children": [
    {"name": "a", "active": false, "size": [200, 200], "Image": {}, "HoverTeller": {}}]})");
  Hands::Move({270, 480});
  Play();
  // The mouse does not move again; the object appearing beneath it has to be enough for an enter.
  canvas->Find("a")->SetActive(true);
  Frames(2);
  EXPECT_EQ(Told(), "enter:a");
}

TEST_F(PointerTest, EyesTellWhereAFingerCanTap) {
  SceneObject* canvas = Make(R"({"Canvas": {}, "children": [
    {"name": "free", "at": [0, 600], "size": [200, 100], "Image": {}, "Button": {}},
    {"name": "half", "size": [400, 100], "Image": {}, "Button": {}, "children": [
      {"name": "badge", "size": [90, 90], "Image": {}, "Button": {}}]},
    {"name": "off", "at": [0, 300], "size": [200, 100], "Image": {}, "Button": {"interactable": false}},
    {"name": "covered", "at": [0, -300], "size": [200, 100], "Image": {}, "Button": {}},
    {"name": "outside", "at": [0, -3000], "size": [200, 100], "Image": {}, "Button": {}},
    {"name": "cover", "at": [0, -300], "size": [300, 200], "Image": {}}]})");
  auto point = [&](const char* name) {
    std::optional<Vec2> found = Eyes::TapPoint(canvas->Find(name));
    // A zero vector stands for "no point to tap", which works because none of the expected points
    // lies at the corner.
    return found ? Hands::ToDesign(*found) : Vec2();
  };
  EXPECT_EQ(point("free"), (Vec2{540, 1560}));
  // The badge covers 495 to 585 and with it the button's middle, so the point moves to 440, still
  // on the button, which spans 340 to 740.
  EXPECT_EQ(point("half"), (Vec2{440, 960}));
  EXPECT_EQ(point("half/badge"), (Vec2{540, 960}));
  // In turn: not interactable, hidden behind the cover, 2040 units below the screen's lower edge,
  // and an image that is no control.
  for (const char* name : {"off", "covered", "outside", "cover"}) EXPECT_EQ(point(name), Vec2()) << name;

  std::vector<Eyes::Control> controls = Eyes::Controls();
  // Controls lists the six buttons whether or not they can be tapped; the cover is missing because
  // it has no Button. Parents come before their children, which puts the badge at index 2.
  ASSERT_EQ(controls.size(), 6);
  EXPECT_EQ(controls[2].path, "Root/half/badge");
  // In pixels: 90 units are 45, and the corner lies half of that from the middle, 270 - 22.5 and
  // 480 - 22.5.
  EXPECT_EQ(controls[2].rectangle, (Rect{247.5f, 457.5f, 45, 45}));
  EXPECT_EQ(controls[2].camera, camera);
}

TEST_F(PointerTest, EyesReadWhatIsShown) {
  Make(R"({"Canvas": {}, "children": [
    {"name": "a", "size": [900, 100], "Text": {"text": "Level <color=red>27</color>"}},
    {"name": "b", "size": [900, 100], "Text": {"text": "hidden"}, "CanvasGroup": {"alpha": 0}},
    {"name": "c", "size": [900, 100], "at": [0, 5000], "Text": {"text": "far away"}}]})");
  // Colour tags are left out and case does not matter.
  EXPECT_TRUE(Eyes::Shows("LEVEL 27"));
  // The text with alpha 0 and the one far off the screen do not count as shown.
  EXPECT_EQ(Eyes::Texts().size(), 1);
}
}  // namespace
