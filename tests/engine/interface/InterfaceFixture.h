/*
 * Opens a windowless 540 by 960 screen with a camera for each test and closes it afterwards; tests
 * call Frames to let time pass in fixed steps, which keeps results independent of the real clock.
 */
#pragma once

#include <gtest/gtest.h>

#include "engine/app/Frame.h"
#include "engine/drawing/Screen.h"
#include "engine/interface/Canvas.h"
#include "engine/objects/Scene.h"
#include "engine/time/Time.h"
#include "tests/engine/objects/Make.h"

// An off-screen picture with one camera.
class InterfaceFixture : public testing::Test {
 protected:
  void SetUp() override {
    Screen::Open({.width = 540, .height = 960, .window = false});
    camera = SceneObject::Create("Camera")->Add<Camera>();
  }
  void TearDown() override {
    Frame::End();
    Screen::Close();
    // The time scale is static, so a test that changed it would otherwise slow or speed up the
    // next.
    Time::scale = 1;
  }

  static void Frames(int count = 1, float seconds = 1 / 60.f) {
    for (int i = 0; i < count; i++) Frame::Run(seconds);
  }

  Camera* camera = nullptr;
};
