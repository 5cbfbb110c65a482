#pragma once

#include "engine/motion/Particles.h"
#include "engine/objects/SceneObject.h"

// A currency that bursts out somewhere and flies to its counters, which hear of its arrival.
class CurrencyParticles : public Component {
 public:
  void PlayParticles(Vec3 destination, int count);
  static void Describe(Members<CurrencyParticles>& m);

 private:
  void OnArrived();
  Routine Ring(int count);

  std::string balanceUpdateNotification;  // of the currency's counters
  Ref<Particles> trailParticles, burstParticles;
  Ref<Particles> arrivalParticles;  // at the counter
  bool rings = false;               // coins are heard
  Ref<SceneObject> trailDestination;
  Vec3 offset{0.25f, 0, 0};
  float statViewDelay = 0.65f;
};
