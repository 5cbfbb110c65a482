#pragma once

#include "engine/motion/Particles.h"
#include "engine/objects/SceneObject.h"

// Sparks that burst where the sun or moon was found, and fly on to the next star.
class WGDailyChallengeParticles : public Component {
 public:
  void PlayParticles(const Vec3& from, const Vec3& destination);

  static void Describe(Members<WGDailyChallengeParticles>& m);

 private:
  Ref<Particles> burstParticles, trailParticles;
};
