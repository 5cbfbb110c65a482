#include "engine/physics/Physics.h"

#include <gtest/gtest.h>

#include "engine/app/Frame.h"
#include "engine/objects/SceneObject.h"

namespace {
class PhysicsTest : public testing::Test {
 protected:
  ~PhysicsTest() override { Frame::End(); }

  static SceneObject* Thing(Vec2 at, Vec2 size = {1, 1}) {
    SceneObject* thing = SceneObject::Create("Thing");
    thing->transform.SetPosition(Vec3(at));
    thing->transform.SetSize(size);
    thing->Add<Collider>();
    return thing;
  }
  static Body* Shot(Vec2 from, Vec2 velocity) {
    Body* body = Thing(from)->Add<Body>();
    body->gravity = 0;
    body->velocity = velocity;
    return body;
  }
  static void Play(float seconds) {
    for (int frame = 0; frame < static_cast<int>(seconds * 60 + 0.5f); frame++) Frame::Run(1 / 60.f);
  }
};

TEST_F(PhysicsTest, WhatIsSwitchedOffInFlightGoesOnAsFastAsBefore) {
  Body* body = Shot({0, 0}, {3, 0});
  Play(1);
  EXPECT_NEAR(body->transform().Position().x, 3, 0.1f);
  body->SetEnabled(false);
  Play(1);
  EXPECT_NEAR(body->transform().Position().x, 3, 0.1f);
  body->SetEnabled(true);
  Play(1);
  EXPECT_NEAR(body->transform().Position().x, 6, 0.1f);
}

TEST_F(PhysicsTest, MovesAlikeInEachFrame) {
  Body* body = Shot({0, 0}, {6, 0});
  Play(0.5f);
  for (int frame = 0; frame < 30; frame++) {
    float before = body->transform().Position().x;
    Play(1 / 60.f);
    EXPECT_NEAR(body->transform().Position().x - before, 0.1f, 0.001f);
  }
}

TEST_F(PhysicsTest, WhoeverHearsOfATouchMayRemoveBoth) {
  SceneObject* wall = Thing({0, 0});
  Body* body = Shot({0, -5}, {0, 15});
  Ref<SceneObject> shot = body->object;
  int touches = 0;
  body->object->Get<Collider>()->touched.Add(Callback<Collider&>(body, [&](Collider& other) {
    touches++;
    other.object->DestroyNow();
    shot->DestroyNow();
  }));
  Play(1);
  EXPECT_EQ(touches, 1);
  EXPECT_FALSE(shot);
  (void)wall;
}

TEST_F(PhysicsTest, WhatHangsSwingsAroundItsHingeAndFallsWithoutIt) {
  Body* hand = Shot({0, 0}, {});
  hand->led = true;
  Body* hanging = Thing({1, 0})->Add<Body>();
  auto* hinge = hanging->object->Add<Hinge>();
  hinge->Hang(hand, {0, -0.5f});
  Play(1);
  EXPECT_NEAR(hanging->Place().x, 0, 0.05f);
  EXPECT_NEAR(hanging->Place().y, -0.5f, 0.05f);
  EXPECT_NEAR(hand->Place().y, 0, 0.01f);
  hinge->SetEnabled(false);
  Play(1);
  EXPECT_LT(hanging->Place().y, -4);
}
}  // namespace
