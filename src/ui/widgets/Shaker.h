#pragma once

#include "engine/motion/Tween.h"
#include "engine/motion/Ways.h"
#include "engine/objects/Component.h"

// Shakes its object, by turning it or moving it about, and leaves it as it was.
class Shaker : public Component {
 public:
  CallbackList<> finished;

  void Shake();
  void ShakeNow();  // at once, and as hard at the end as at the beginning
  void Stop();

  static void Describe(Members<Shaker>& m);

 protected:
  void Enabled() override;
  void Disabled() override { Stop(); }

 private:
  void Begin(float seconds, const ShakeWay& turn, const ShakeWay& move);
  void Restore();

  bool shakeRotate = false;  // counts before the other
  Vec3 rotationMagnitude;    // degrees
  bool shakePosition = false;
  Vec3 positionMagnitude;
  bool shakeOnEnable = true;
  int iterations = 1;
  float duration = 1;
  float startDelay = 1;
  bool randomDelay = false;
  Vec2 minMaxDelay{12, 35};
  float shakeNowDuration = 2;

  Tween shaking;
  Vec3 initialPosition;
  float initialRotation = 0;
};
