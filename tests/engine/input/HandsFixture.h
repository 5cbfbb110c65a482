#pragma once

#include "engine/input/Hands.h"
#include "engine/input/Pointer.h"
#include "tests/engine/interface/InterfaceFixture.h"

// A screen of 540 × 960 pixels that tests touch as a player does.
class HandsFixture : public InterfaceFixture {
 protected:
  void TearDown() override {
    if (Pointer::IsHeld()) Hands::Release({});
    Play();
    InterfaceFixture::TearDown();
  }
  // Frames until all that the hands have begun is done.
  static void Play() {
    do Frames();
    while (Hands::Busy());
  }
  static void Tap(Vec2 design) {
    Hands::Tap(Hands::FromDesign(design));
    Play();
  }
  static void Drag(std::vector<Vec2> design, int framesEach = 3) {
    for (Vec2& point : design) point = Hands::FromDesign(point);
    Hands::Drag(design, framesEach);
    Play();
  }
};
