/*
 * Checks how a canvas takes its size and place from screen and camera, and what rests on that:
 * safe areas, points passed between cameras, and theme colours. Most tests build a small scene,
 * change the screen, camera or device edges, run a frame and measure again. The theme and the
 * device's edges are static settings, so the tests that change them set them back.
 */
#include "engine/interface/Theme.h"
#include "engine/interface/layouts/SafeArea.h"
#include "tests/engine/interface/InterfaceFixture.h"

namespace {
class CanvasTest : public InterfaceFixture {};

TEST_F(CanvasTest, ACanvasIsWhatCanBeSeenAndNeverSmallerThanItsDesign) {
  SceneObject* canvas = Make(R"({"Canvas": {}, "children": [{"name": "corner", "anchor": "top right"}]})");
  struct {
    int width, height;
    Vec2 size;
  } cases[] = {
      {360, 640, {1080, 1920}},    // the smallest phone
      {540, 1200, {1080, 2400}},   // 9 to 20
      {1600, 2560, {1200, 1920}},  // a tablet
      {1080, 1080, {1920, 1920}},
  };
  // The canvas keeps the screen's shape and grows in one direction beyond 1080 by 1920: at 1600 by
  // 2560 the height stays 1920 and the width becomes 1920 * 1600 / 2560 = 1200. The corner child
  // at viewport (1, 1) shows that the canvas ends exactly where the picture does.
  for (auto& [width, height, size] : cases) {
    Screen::Resize(width, height);
    Frames();
    EXPECT_NEAR(canvas->transform.Size().x, size.x, 2) << width;
    EXPECT_NEAR(canvas->transform.Size().y, size.y, 2) << width;
    Vec3 corner = camera->WorldToViewport(canvas->Find("corner")->transform.Position());
    EXPECT_NEAR(corner.x, 1, 1e-4) << width;
    EXPECT_NEAR(corner.y, 1, 1e-4) << width;
  }
}

class Measurer : public Component {
 public:
  Vec2 seen;

 protected:
  // Notes the size at creation, before a frame has run, which is when other components may first
  // ask for it.
  void Created() override { seen = transform().Size(); }
};
REGISTER(Measurer, Component);

TEST_F(CanvasTest, SizesAreKnownFromTheFirstStepOn) {
  // Leaves the scene's own camera as the only one. It is listed after the canvas, so the size must
  // be right even in that order.
  camera->object->DestroyNow();
  SceneObject* scene = Make(R"({"children": [
    {"Canvas": {}, "children": [{"anchor": "fill", "Measurer": {}}]}, {"Camera": {}}]})");
  EXPECT_NEAR(scene->GetBelow<Measurer>()->seen.x, 1080, 1e-2);
}

TEST_F(CanvasTest, ACanvasFollowsItsCamera) {
  SceneObject* canvas = Make(R"({"Canvas": {}})");
  camera->object->transform.SetPosition({5, 0, -10});
  camera->orthographicSize = 4.8f;
  Frames();
  // The canvas stands 100 in front of the camera: -10 + 100 = 90.
  EXPECT_EQ(canvas->transform.Position(), (Vec3{5, 0, 90}));
  // An orthographic size of 4.8 is half the visible height, so 9.6 world units share 1920 design
  // units: 0.005 each.
  EXPECT_NEAR(canvas->transform.WorldScale().x, 0.005f, 1e-6);
}

TEST_F(CanvasTest, APointMovesBetweenCamerasAndKeepsItsDepth) {
  Camera* other = SceneObject::Create("Other")->Add<Camera>();
  other->object->transform.SetPosition({100, 50, 20});
  other->orthographicSize = 5.f;
  Vec3 world{2.7f, -4.8f, 90};
  Vec3 screen = camera->WorldToScreen(world);
  // This camera shows 50 pixels to a world unit: 270 + 2.7 * 50 = 405 across, and 480 - 4.8 * 50 =
  // 240 up.
  EXPECT_NEAR(screen.x, 405, 1e-2);
  EXPECT_NEAR(screen.y, 240, 1e-2);
  EXPECT_EQ(screen.z, 90);
  Vec3 there = other->ScreenToWorld(screen);
  // Depth counts from the camera, so 90 in front of one at z = 20 is 110.
  EXPECT_EQ(there.z, 110);
  Vec3 back = camera->ScreenToWorld(other->WorldToScreen(there));
  EXPECT_NEAR(back.x, world.x, 1e-4);
  EXPECT_NEAR(back.y, world.y, 1e-4);
}

TEST_F(CanvasTest, ControlsStayWithinTheSafeArea) {
  SceneObject* area = Make(R"({"Canvas": {}, "children": [{"name": "area", "SafeArea": {}}]})")->Find("area");
  EXPECT_NEAR(area->transform.Size().y, 1800, 1e-2);
  SafeArea::SetDevice({0, 44, 0, 10});
  Frames();
  // Without device edges 60 units stay free above and below, 1920 - 120 = 1800. An edge of 44
  // pixels is 88 units and replaces the 60; one of 10 pixels is only 20, so 60 remains.
  EXPECT_NEAR(area->transform.Size().y, 1920 - 88 - 60, 1e-2);
  SafeArea::SetDevice({});
}

TEST_F(CanvasTest, ColoursComeFromTheThemeOrByNumber) {
  auto read = [](const char* name) {
    Color color;
    Field<Color>::Read(Json(name), color, {});
    // Writing the colour back as text gives one form to compare, with alpha at the end even where
    // the input had none.
    return Field<Color>::Write(color).AsText();
  };
  EXPECT_EQ(read("#12345678"), "#12345678");
  EXPECT_EQ(read("navy"), "#000080FF");
  EXPECT_EQ(read("ink"), "#2B1D52FF");
  Theme::Set("Neon");
  EXPECT_EQ(read("ink"), "#EEF2FFFF");
  Theme::Set("");
  EXPECT_EQ(read("ink"), "#2B1D52FF");
}
}  // namespace
