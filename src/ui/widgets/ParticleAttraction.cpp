/*
 * Holds two ways of bringing particles to a point. The first moves them at a fixed speed, counts
 * those that have arrived and then runs its callbacks; the second divides the way that is left by
 * the time each particle still has.
 */
#include "ui/widgets/ParticleAttraction.h"

#include "engine/time/Time.h"

void ParticleAttraction::Update() {
  if (!particles || !endPoint) return;
  std::vector<Particle>& live = particles->Live();
  Vec3 end = endPoint->transform.Position();
  size_t reached = 0;
  for (Particle& one : live) {
    Vec3 target{end.x, end.y, ignoreZ ? one.position.z : end.z};
    float distance = (target - one.position).Length(), step = Time::delta * attractionSpeed;
    // At distance 0 the comparison fails, so there is no division by zero, and no particle
    // overshoots.
    one.position = step < distance ? Lerp(one.position, target, step / distance) : target;
    // Measured after the step: from 0.3 away, a step of 0.26 leaves 0.04, which is within the
    // default radius of 0.05.
    if (distance - step >= destroyRadius) continue;
    reached++;
    if (destroyWhenReached) one.remaining = 0;
  }
  // Worked out before the erasing, while live still holds those that were counted in reached.
  bool onTheWay = live.size() > reached || particles->IsEmitting();
  if (destroyWhenReached) std::erase_if(live, [](const Particle& one) { return one.remaining <= 0; });
  // The callbacks wait until the walk over the particles is done, so they may change the list.
  for (; reached > 0; reached--) onParticleHit.Run();
  // Runs only in the frame in which the last particle on its way has arrived.
  if (std::exchange(expecting, onTheWay) && !onTheWay) onParticleHitsComplete.Run();
}

void ParticleAttraction::Describe(Members<ParticleAttraction>& m) {
  m.field("endPoint", &ParticleAttraction::endPoint)
      .field("particles", &ParticleAttraction::particles)
      .field("attractionSpeed", &ParticleAttraction::attractionSpeed)
      .field("ignoreZ", &ParticleAttraction::ignoreZ)
      .field("destroyWhenReached", &ParticleAttraction::destroyWhenReached)
      .field("destroyRadius", &ParticleAttraction::destroyRadius);
}

REGISTER(ParticleAttraction, Component);

void ParticlePositionToPoint::LateUpdate() {
  if (!particles || !attractionPoint || Time::delta <= 0) return;
  Vec3 end = attractionPoint->transform.Position();
  for (Particle& one : particles->Live())
    if (one.remaining > 0)
      one.position = one.position + (end - one.position) * std::min(Time::delta / one.remaining, 1.f);
}

void ParticlePositionToPoint::Describe(Members<ParticlePositionToPoint>& m) {
  m.field("attractionPoint", &ParticlePositionToPoint::attractionPoint)
      .field("particles", &ParticlePositionToPoint::particles);
}

REGISTER(ParticlePositionToPoint, Component);
