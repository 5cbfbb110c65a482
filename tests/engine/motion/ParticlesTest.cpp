/*
 * Counts the living particles of an effect after known stretches of time and moves them by hand
 * through Live(), which gives access to the particles themselves. Numbers follow from rate, bursts
 * and lifetime, so the tests set these to fixed values where they count.
 */
#include "engine/motion/Particles.h"

#include <gtest/gtest.h>

#include "engine/app/Frame.h"
#include "engine/objects/SceneObject.h"

namespace {
class ParticlesTest : public testing::Test {
 protected:
  ~ParticlesTest() override { Frame::End(); }
  static void Run(float seconds) {
    for (int i = 0; i < int(std::lround(seconds * 60)); i++) Frame::Run(1 / 60.f);
  }
  Particles* particles = SceneObject::Create("effect")->Add<Particles>();
};

TEST_F(ParticlesTest, ComeAtTheirRateAndInBursts) {
  particles->rate = 30;
  particles->lifetime = {5, 5};
  particles->bursts = {{0, 5}, {.5f, 7}};
  particles->Play();
  Run(.4f);
  // 0.4 s at 30 a second make 12, and the burst at 0 adds 5.
  EXPECT_EQ(particles->Live().size(), 12 + 5);
  Run(2);
  // Emission has ended after one second with 30 from the rate and 5 + 7 from the bursts. With a
  // lifetime of 5 s none has died yet, and the effect counts as playing while they live.
  EXPECT_EQ(particles->Live().size(), 30 + 12);
  EXPECT_TRUE(particles->IsPlaying());
  Run(4);
  EXPECT_FALSE(particles->IsPlaying());

  particles->loop = true;
  particles->Play();
  Run(3);
  // Three rounds of 42, the oldest particle being 3 s old.
  EXPECT_EQ(particles->Live().size(), 3 * 42);
  // Stopping ends the supply but lets the living play out, which takes up to 5 s more.
  particles->Stop();
  Run(6);
  EXPECT_FALSE(particles->IsPlaying());
}

TEST_F(ParticlesTest, FollowOneWhoRewritesThem) {
  // Without a speed of their own the particles move only by the loop below.
  particles->speed = {0, 0};
  particles->transform().SetLocalScale(2);
  particles->Emit(3);
  ASSERT_EQ(particles->Live().size(), 3);
  EXPECT_EQ(particles->Live()[0].size, 40);
  // All arrive at a point as their life ends.
  Vec3 goal(100, 50);
  for (int frame = 0; frame < 59; frame++) {
    // Each frame covers the share of the way that it has of the remaining life, which makes an
    // even, straight flight: a sixtieth with one second left, half with two frames left.
    for (Particle& one : particles->Live())
      one.position = one.position + (goal - one.position) * (1 / 60.f / one.remaining);
    Run(1 / 60.f);
  }
  ASSERT_EQ(particles->Live().size(), 3);
  EXPECT_LT((particles->Live()[0].position - goal).Length(), 3);
  Run(.1f);
  EXPECT_TRUE(particles->Live().empty());

  particles->Emit(100);
  particles->object->SetActive(false);
  particles->object->SetActive(true);
  EXPECT_TRUE(particles->Live().empty());
}
}  // namespace
