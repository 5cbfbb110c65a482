/*
 * Plays a burst at one place and sends a trail from there to another, where it stops.
 */
#include "daily/challenge/WGDailyChallengeParticles.h"

#include "engine/motion/Moves.h"

void WGDailyChallengeParticles::PlayParticles(const Vec3& from, const Vec3& destination) {
  transform().SetPosition(from);
  burstParticles->Play();
  // A flight still under way would go on pulling the trail to its old goal and then stop the new
  // one, so it is ended first.
  Tweens::Kill(trailParticles->object);
  trailParticles->transform().SetPosition(from);
  trailParticles->Play();
  MoveTo(trailParticles, destination, 0.8f).Ease(Ease::QuadInOut).OnComplete(trailParticles.get(), &Particles::Stop);
}

void WGDailyChallengeParticles::Describe(Members<WGDailyChallengeParticles>& m) {
  m.field("burstParticles", &WGDailyChallengeParticles::burstParticles)
      .field("trailParticles", &WGDailyChallengeParticles::trailParticles);
}
REGISTER(WGDailyChallengeParticles, Component);
