/*
 * Builds small scenes from JSON and checks them in two ways: by the names of the graphics that a
 * tap meets, front to back, and by the colour of a pixel. Both look at the middle of the screen,
 * which is (270, 480) until a test resizes it. Taps are worked out from the scene as it stands, so
 * a change counts for Met() without a frame in between. Pixels come from the last picture drawn,
 * so the tests let frames pass before they read one. A graphic that counts its own draws shows
 * when the stage leaves a picture as it is.
 */
#include "engine/interface/Stage.h"

#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Image.h"
#include "tests/engine/interface/InterfaceFixture.h"

namespace {
class StageTest : public InterfaceFixture {
 protected:
  // What a tap in the middle of the screen meets, front to back.
  static std::string Met(Vec2 screenPoint = {270, 480}) {
    // The names are joined by single spaces in the order of the hits, so one string checks both
    // who is met and who lies in front. A point that meets nothing gives an empty string.
    std::string names;
    for (const Stage::Hit& hit : Stage::HitsAt(screenPoint))
      names += (names.empty() ? "" : " ") + hit.graphic->object->name;
    return names;
  }
};

// The second scene runs through the whole ranking: b wins by its layer, a by its order of 5, then
// the canvases at distance 50 come before d at 60. Between c and e, equal in all of that, the
// later one in the hierarchy lies on top, which gives "b a e c d".
TEST_F(StageTest, WhatLiesOnTopAndWhatTakesTaps) {
  struct {
    // Objects without a name in a scene serve as frames for the others. If one of them were met by
    // mistake, it would still show up as a difference in the joined string.
    const char *what, *scene, *met;
  } cases[] = {
      {"later siblings, and children on their parents",
       R"([{"Canvas": {}, "children": [
         {"name": "a", "size": [99, 99], "Image": {}, "children": [{"name": "b", "size": [99, 99], "Image": {}}]},
         {"name": "c", "size": [99, 99], "Image": {}}]}])",
       "c b a"},
      {"layer before order before nearness, the hierarchy last",
       R"([{"Canvas": {"order": 5}, "children": [{"name": "a", "size": [99, 99], "Image": {}}]},
           {"Canvas": {"layer": "Foreground"}, "children": [{"name": "b", "size": [99, 99], "Image": {}}]},
           {"Canvas": {"distance": 50}, "children": [{"name": "c", "size": [99, 99], "Image": {}}]},
           {"Canvas": {"distance": 60}, "children": [{"name": "d", "size": [99, 99], "Image": {}}]},
           {"Canvas": {"distance": 50}, "children": [{"name": "e", "size": [99, 99], "Image": {}}]}])",
       "b a e c d"},
      {"a nested canvas leaves its place and takes taps only with its own receiver",
       R"([{"Canvas": {}, "children": [
         {"name": "a", "size": [99, 99], "Canvas": {"layer": "Immediate"}, "TapReceiver": {}, "Image": {}},
         {"name": "b", "size": [99, 99], "Canvas": {"layer": "Immediate", "order": 1}, "Image": {}},
         {"name": "c", "size": [99, 99], "Image": {}}]}])",
       "a c"},
      {"a group lets taps through, also where an inner one would block them",
       R"([{"Canvas": {}, "children": [
         {"name": "a", "size": [99, 99], "Image": {}},
         {"CanvasGroup": {"blocksTaps": false}, "children": [
           {"name": "b", "size": [99, 99], "Image": {}, "CanvasGroup": {}},
           {"name": "c", "size": [99, 99], "Image": {}, "Canvas": {"order": 1}, "TapReceiver": {}}]}]}])",
       "a"},
      {"texts and decoration let taps through, and what is cut off is not there",
       R"([{"Canvas": {}, "children": [
         {"name": "a", "size": [99, 99], "Image": {}},
         {"name": "b", "size": [99, 99], "Text": {"text": "b"}},
         {"name": "c", "size": [99, 99], "Image": {"takesTaps": false}},
         {"at": [0, 200], "size": [99, 99], "Mask": {}, "children": [{"name": "d", "size": [999, 999], "Image": {}}]}]}])",
       "a"},
      {"what is scaled down to nothing",
       R"([{"Canvas": {}, "children": [{"name": "a", "scale": 0, "size": [99, 99], "Image": {}}]}])", ""},
      {"free objects in the world count by their own nearness",
       R"([{"Canvas": {}, "children": [{"name": "a", "size": [99, 99], "Image": {}}]},
           {"name": "b", "size": [1, 1], "depth": 99, "Image": {}},
           {"name": "c", "size": [1, 1], "depth": 101, "Image": {}}])",
       "b a c"},
  };
  for (auto& [what, scene, met] : cases) {
    // The scenes are JSON arrays, so they are wrapped as the children of one root, which can then
    // be removed in a single call.
    SceneObject* root = Make(std::string(R"({"children": )") + scene + "}");
    EXPECT_EQ(Met(), met) << what;
    // Removed at once, since no frame runs between the cases and what is left of one scene would
    // be met in the next.
    root->DestroyNow();
  }
}

// The depth of the camera outranks the layer of the canvas: a is met before b although b lies in
// the Immediate layer. With its camera switched off, a is not met through another camera but drops
// out.
TEST_F(StageTest, ACameraOfGreaterDepthDrawsOverTheOthers) {
  SceneObject* scene = Make(R"({"children": [
    {"name": "Upper", "at": [50, 0], "Camera": {"depth": 1}},
    {"Canvas": {"camera": "Upper"}, "children": [{"name": "a", "size": [99, 99], "Image": {}}]},
    {"Canvas": {"layer": "Immediate"}, "children": [{"name": "b", "size": [99, 99], "Image": {}}]}]})");
  EXPECT_EQ(Met(), "a b");
  scene->Find("Upper")->SetActive(false);
  EXPECT_EQ(Met(), "b");
}

// A graphic that counts how often it is asked for its looks.
class Counted : public Graphic {
 public:
  // Counts calls of Draw, not frames, so it stands still as long as the stage reuses its picture.
  int drawn = 0;
  void Draw(Painter& painter, const Matrix& toScreen, Color tint) override {
    drawn++;
    painter.DrawRect(toScreen, transform().Rectangle(), *color * tint);
  }
};
// Makes the class known by its name, so that the scene below can ask for "Counted" in JSON.
REGISTER(Counted, Graphic);

TEST_F(StageTest, AStillPictureIsNotEvenCollectedAgain) {
  Counted* counted = Make(R"({"Canvas": {}, "Counted": {}})")->Get<Counted>();
  // The first frames may draw for reasons of their own, so the count is taken after ten of them;
  // the next hundred must not add to it.
  Frames(10);
  int before = counted->drawn;
  Frames(100);
  EXPECT_EQ(counted->drawn, before);
  // A changed field has to bring about a new picture by itself, within one frame, as nothing here
  // tells the stage of it.
  counted->color = Color{1, 0, 0, 1};
  Frames();
  EXPECT_EQ(Screen::Pixels().At(270, 480), 0xffff0000);
  counted->SetEnabled(false);
  Frames();
  EXPECT_EQ(Screen::Pixels().At(270, 480), 0xff000000);
  counted->SetEnabled(true);
  // The middle moves to (180, 320) with the new size, so the pixel below is red only if the
  // picture was made again for the smaller screen.
  Screen::Resize(360, 640);
  Frames(2);
  EXPECT_EQ(Screen::Pixels().At(180, 320), 0xffff0000);
}

TEST_F(StageTest, WhatMovesIsMetAndDrawnWhereItIs) {
  SceneObject* scene = Make(R"({"children": [
    {"Canvas": {}, "children": [{"name": "a", "at": [300, 0], "size": [99, 99], "Image": {}}]},
    {"name": "b", "size": [1, 1], "depth": 99, "Image": {"color": "#FF0000"}},
    {"name": "c", "size": [1, 1], "depth": 99, "Image": {"color": "#0000FF"}}]})");
  // At first a reaches from about 250 to 350 to the right of the middle, so the tap misses it. The
  // images b and c share a depth, and the later one lies on top.
  Frames(2);
  EXPECT_EQ(Met(), "c b");
  scene->GetBelow<Canvas>()->object->Find("a")->transform.SetAnchoredPosition({0, 0});
  // Checked before the next frame: hits must follow the new position and not what was last drawn.
  EXPECT_EQ(Met(), "c b a");
  // The lower z puts b ahead of c, so nearness now decides and no longer the order in the
  // hierarchy. The pixel turns from blue to red with the next frame.
  scene->Find("b")->transform.SetLocalPosition({0, 0, -1});
  EXPECT_EQ(Met(), "b c a");
  Frames();
  EXPECT_EQ(Screen::Pixels().At(270, 480), 0xffff0000);
}

TEST_F(StageTest, SwitchingACanvasOffEndsDrawingAndTapsOnly) {
  SceneObject* canvas = Make(R"({"Canvas": {}, "children": [{"name": "a", "size": [99, 99], "Image": {}}]})");
  Image* image = canvas->GetBelow<Image>();
  canvas->Get<Canvas>()->SetEnabled(false);
  Frames(2);
  EXPECT_EQ(Met(), "");
  EXPECT_EQ(Screen::Pixels().At(270, 480), 0xff000000);
  // The canvas component is off, not its object, so the image below still counts as active and its
  // own logic could go on.
  EXPECT_TRUE(image->IsActiveAndEnabled());
}

TEST_F(StageTest, GroupsFadeAndSwitchAllThatLiesBelow) {
  SceneObject* canvas = Make(R"({"Canvas": {}, "CanvasGroup": {"alpha": 0.5}, "children": [
    {"name": "inner", "CanvasGroup": {"alpha": 0.5}, "children": [{"name": "a", "size": [99, 99], "Image": {}}]}]})");
  Frames(2);
  // The two alphas multiply: 0.5 * 0.5 leaves a quarter of white over black, 255 / 4 rounded to
  // 64, which is 0x40.
  EXPECT_EQ(Screen::Pixels().At(270, 480), 0xff404040);
  SceneObject* a = canvas->Find("inner/a");
  EXPECT_TRUE(CanvasGroup::IsInteractable(a));
  // Switching off the outer group is enough; the inner one, still interactable itself, does not
  // shield what lies below it.
  canvas->Get<CanvasGroup>()->interactable = false;
  EXPECT_FALSE(CanvasGroup::IsInteractable(a));
}

TEST_F(StageTest, APictureThatCameAsBytesStaysWhenTheNextOneIsDamaged) {
  RawImage* image = Make(R"({"Canvas": {}, "children": [{"size": [99, 99], "RawImage": {}}]})")->GetBelow<RawImage>();
  std::string blue = Bitmap(2, 2, 0xff0000ff).EncodePng();
  EXPECT_TRUE(image->Load(blue));
  // Forty bytes hold the PNG signature (8) and the whole header chunk (25) but no pixels. The
  // damage thus shows after the size is known, and the blue picture must still be in place.
  EXPECT_FALSE(image->Load(blue.substr(0, 40)));
  Frames();
  EXPECT_EQ(Screen::Pixels().At(270, 480), 0xff0000ff);
}

TEST_F(StageTest, ATintFadesInRealTimeAndLeavesTheColourAlone) {
  Image* image = Make(R"({"Canvas": {}, "Image": {"color": "#00FF00"}})")->Get<Image>();
  // Game time stands still, so whatever the tint does from here on comes from real time.
  Time::scale = 0;
  image->CrossFadeTint({0, 0.5f, 0, 1}, 0.1f);
  Frames(3);
  EXPECT_GT(image->Tint().g, 0.5f);
  EXPECT_LT(image->Tint().g, 1);
  Frames(10);
  // The pixel is the colour times the tint: full green times 0.5 gives 128, or 0x80.
  EXPECT_EQ(Screen::Pixels().At(270, 480), 0xff008000);
  image->color = Color{0, 1, 0, 1};
  EXPECT_EQ(image->Tint().g, 0.5f);
}
}  // namespace
