/*
 * Builds small scenes of boxes, lets whole frames run and checks where bodies end up, what they
 * touch and what a cast circle meets. Thing makes an object with a collider, Shot puts a
 * weightless body with a velocity on one, and Play advances the scene at 60 frames a second.
 * Frame::End runs after each test, so the tests leave their scenes standing.
 */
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
    // Adding 0.5 rounds to the nearest frame: Play(1 / 50.f) comes to 1.2 frames and runs one, and
    // 1 / 60.f cannot fall to none through a rounding error.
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
    // 6 units a second over 60 frames are 0.1 a frame.
    EXPECT_NEAR(body->transform().Position().x - before, 0.1f, 0.001f);
  }
}

TEST_F(PhysicsTest, WhoeverHearsOfATouchMayRemoveBoth) {
  SceneObject* wall = Thing({0, 0});
  Body* body = Shot({0, -5}, {0, 15});
  // The callback destroys the body's object, so the test asks this Ref afterwards and no longer
  // touches `body`.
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

TEST_F(PhysicsTest, WhatIsTowedFollowsAsFarAsItsRopeReaches) {
  Body* head = Shot({0, 0}, {});
  head->led = true;
  Body* towed = Shot({0, -1}, {});
  towed->drag = 1000;
  towed->object->Add<Rope>()->Tie(head, 1);
  // The head ends at 100 * 0.05 = 5, and the rope of length 1 keeps the towed body at 4.
  for (int step = 1; step <= 100; step++) {
    head->MoveTo({0, 0.05f * static_cast<float>(step)});
    Play(1 / 50.f);
  }
  EXPECT_NEAR(head->Place().y, 5, 0.1f);
  EXPECT_NEAR(towed->Place().y, 4, 0.15f);
  head->MoveTo({0, 4.5f});
  Play(0.5f);
  EXPECT_NEAR(towed->Place().y, 4, 0.15f);  // nothing pushes it back
}

TEST_F(PhysicsTest, ACircleMeetsWhatLiesInItsWayAndNotWhatItPasses) {
  // Half a box and the radius make 0.5 + 0.3 = 0.8 to either side, so the box at 0.7 is in the way
  // and the one at -0.81 is missed by 0.01.
  SceneObject *near = Thing({0, 2}), *far = Thing({0.7f, 4}), *beside = Thing({-0.81f, 0});
  Shot({0, -50}, {});  // only then there are steps
  Play(0.1f);
  std::vector<Touch> met = CircleCast({0, 0}, 0.3f, {0, 10});
  ASSERT_EQ(met.size(), 2);
  EXPECT_EQ(met[0].collider->object, near);
  // The box begins at 2 - 0.5 = 1.5 and the circle's edge is 0.3 ahead of its centre, which leaves
  // 1.2.
  EXPECT_NEAR(met[0].way, 1.2f, 0.01f);
  EXPECT_EQ(met[1].collider->object, far);
  EXPECT_TRUE(CircleCast({0, 0}, 0.3f, {0, 1}).empty());
  // Wherever it stops below a box, that stays in its way; beside one it is free.
  for (float gap = -0.02f; gap < 0.02f; gap += 0.001f) {
    // The gap runs from an overlap of 0.02 to a distance of 0.02, so a way of 0.03 bridges each of
    // them.
    EXPECT_EQ(CircleCast({0, 1.2f - gap}, 0.3f, {0, 0.03f}).size(), 1) << gap;
    EXPECT_TRUE(CircleCast({0, 1.2f - gap}, 0.3f, {-2, 0}).empty()) << gap;
  }
  (void)beside;
}
}  // namespace
