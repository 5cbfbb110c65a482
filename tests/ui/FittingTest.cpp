/*
 * Checks how a scene is fitted to screens of other shapes: the camera's size, the class of an
 * aspect ratio, the switching of canvases and the anchors of corners. Each test has a screen of
 * its own, opened in SetUp, and drives the parts by Resize, by direct calls or by single frames.
 * TearDown ends the frame before it closes the screen.
 */
#include <gtest/gtest.h>

#include "engine/app/Frame.h"
#include "engine/drawing/Screen.h"
#include "ui/fitting/Anchor.h"
#include "ui/fitting/BasedOnResolution.h"
#include "ui/fitting/CCamera.h"
#include "ui/fitting/CameraManagerPane.h"

namespace {
class FittingTest : public testing::Test {
 protected:
  void SetUp() override { Screen::Open({.width = 1080, .height = 1920, .window = false}); }
  void TearDown() override {
    Frame::End();
    Screen::Close();
  }
};

TEST_F(FittingTest, TheCameraKeepsTheDesignInView) {
  SceneObject* object = SceneObject::Create("camera");
  auto* camera = object->Add<Camera>();
  auto* fitting = object->Add<CCamera>();
  struct Case {
    int width, height;
    float minWidth, maxHeight, size;
  };
  // The size is half the visible height at 100 pixels a unit: 1920 / 2 / 100 = 9.6. A height of
  // 2160 lies under the limit of 2340 and gives 10.8; with the limit at 1920 it is 9.6 again, and
  // 960 of the width remain, more than the 900 asked for.
  const Case cases[] = {
      {1080, 1920, 1080, 2340, 9.6f},   // the design itself
      {1080, 2400, 1080, 2340, 12},     // longer than any design: more at both ends
      {1080, 2160, 1080, 2340, 10.8f},  // between the two extremes
      {1000, 1000, 1080, 2340, 9.6f},   // wider: more at the sides
      {1080, 2160, 900, 1920, 9.6f},    // the height is kept, a part of the width goes
  };
  for (auto [width, height, minWidth, maxHeight, size] : cases) {
    fitting->minWidth = minWidth;
    fitting->maxHeight = maxHeight;
    // Half the size comes first, so that even the opening size of 1080 by 1920 arrives as a
    // change.
    Screen::Resize(width / 2, height / 2);  // the update follows a change of size
    Frame::Run(1 / 60.f);
    Screen::Resize(width, height);
    Frame::Run(1 / 60.f);
    EXPECT_NEAR(camera->orthographicSize, size, 0.001f) << width << "x" << height;
  }
}

TEST_F(FittingTest, EveryShapeBelongsToOneClass) {
  // Static, because a local class cannot use the ordinary local variables around it.
  static std::string applied;
  class Probe : public BasedOnResolution {
   public:
    using BasedOnResolution::Start;
    void Apply17x10() override { applied += " 17x10"; }
    void Apply16x9() override { applied += " 16x9"; }
    void Apply16x10() override { applied += " 16x10"; }
    void Apply3x2() override { applied += " 3x2"; }
    void Apply4x3() override { applied += " 4x3"; }
  } probe;
  // 1024 / 600 is about 1.71 and counts as 17x10, 960 / 540 is about 1.78 and counts as 16x9. The
  // upright 540 / 960 is below them all and falls to 4x3.
  const std::pair<Vec2, const char*> cases[] = {{{1024, 600}, " 17x10"}, {{960, 540}, " 16x9"}, {{960, 600}, " 16x10"},
                                                {{900, 600}, " 3x2"},    {{800, 600}, " 4x3"},  {{540, 960}, " 4x3"}};
  for (auto& [size, name] : cases) {
    applied.clear();
    Screen::Resize(static_cast<int>(size.x), static_cast<int>(size.y));
    probe.Start();
    EXPECT_EQ(applied, name);
  }
}

TEST_F(FittingTest, CanvasesComeBackAsTheyWereAndLaterOnesAreLeftAlone) {
  auto make = [](const char* name) {
    SceneObject* object = SceneObject::Create(name);
    object->Add<Canvas>();
    return object->Add<CameraOperatorPane>();
  };
  CameraOperatorPane *on = make("on"), *off = make("off");
  // Off before the snapshot, so the restore has to bring back a difference and not just switch
  // everything on.
  off->SetCameraState(false);
  Frame::Run(1 / 60.f);
  CameraManagerPane* manager = CameraManagerPane::Instance();
  manager->TakeCameraStateSnapshot();
  // Made after the snapshot, which therefore does not hold it.
  CameraOperatorPane* later = make("later");
  Frame::Run(1 / 60.f);
  manager->DisableSnapshottedCameras();
  EXPECT_FALSE(on->IsCameraActive());
  EXPECT_TRUE(later->IsCameraActive());
  manager->RestoreCameraStateSnapshot();
  EXPECT_TRUE(on->IsCameraActive());
  EXPECT_FALSE(off->IsCameraActive());
  manager->RestoreCameraStateSnapshot();  // there is none any more
}

TEST_F(FittingTest, ACornerIsAnchorAndPivot) {
  SceneObject* object = SceneObject::Create("o");
  // x grows to the right and y upwards, so the lower right corner is (1, 0).
  SetUIAnchor(object->transform, Anchor::bottomRight);
  EXPECT_EQ(object->transform.AnchorMin(), Vec2(1, 0));
  EXPECT_EQ(object->transform.Pivot(), Vec2(1, 0));
  // This one changes nothing, so the corner set before stays.
  SetUIAnchor(object->transform, Anchor::none);
  EXPECT_EQ(object->transform.AnchorMax(), Vec2(1, 0));
  SetUIAnchor(object->transform, Anchor::topCenter);
  EXPECT_EQ(object->transform.Pivot(), Vec2(0.5f, 1));
}
}  // namespace
