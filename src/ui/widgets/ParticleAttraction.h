#pragma once

#include "engine/motion/Particles.h"
#include "engine/objects/SceneObject.h"

// Pulls particles to a place and tells when they arrive.
class ParticleAttraction : public Component {
 public:
  Ref<SceneObject> endPoint;
  Ref<Particles> particles;
  float attractionSpeed = 1;  // units of the world a second
  bool ignoreZ = false;
  bool destroyWhenReached = false;
  float destroyRadius = 0.05f;

  CallbackList<> onParticleHit;           // for every one that is there, each frame
  CallbackList<> onParticleHitsComplete;  // once: no more will come

  static void Describe(Members<ParticleAttraction>& m);

 private:
  void Update() override;

  bool expecting = false;
};

// Has particles reach a place just as their time ends.
class ParticlePositionToPoint : public Component {
 public:
  static void Describe(Members<ParticlePositionToPoint>& m);

 private:
  void LateUpdate() override;

  Ref<SceneObject> attractionPoint;
  Ref<Particles> particles;
};
