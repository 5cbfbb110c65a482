/*
 * Plays one shake at a time on the object's rotation or position. Shake and ShakeNow differ in
 * strength, length and delay and both go through Begin, which ends the running shake first. The
 * pose noted in Enabled is what Restore returns to, after a finished shake as after a stopped one.
 */
#include "ui/widgets/Shaker.h"

#include "engine/motion/Moves.h"
#include "engine/values/Random.h"

void Shaker::Enabled() {
  // Noted before any shaking starts. If other code moves the object while it is enabled, the next
  // Restore undoes that move.
  initialPosition = transform().LocalPosition();
  initialRotation = transform().LocalRotation();
  if (shakeOnEnable) Shake();
}

void Shaker::Shake() {
  Begin(duration, {.strength = rotationMagnitude, .vibrato = 100, .randomness = 100},
        {.strength = {10, 10, 10}, .vibrato = 100, .randomness = 100, .snapping = true});
  // Begin makes no tween when neither kind of shake is switched on.
  if (shaking.IsActive())
    shaking.Delay(randomDelay ? Random::Shared().Range(minMaxDelay.x, minMaxDelay.y) : startDelay).Loops(iterations);
}

void Shaker::ShakeNow() {
  Begin(shakeNowDuration, {.strength = rotationMagnitude, .vibrato = 50, .randomness = 100, .fadeOut = false},
        {.strength = positionMagnitude, .vibrato = 150, .randomness = 90, .snapping = true, .fadeOut = false});
}

void Shaker::Begin(float seconds, const ShakeWay& turn, const ShakeWay& move) {
  if (!shakeRotate && !shakePosition) return;
  // Brings the object back to rest, so that the new shake does not start from a displaced pose.
  Stop();
  shaking = shakeRotate ? ShakeRotation(this, seconds, turn) : ShakePosition(this, seconds, move);
  shaking.OnComplete(this, &Shaker::Restore).OnComplete([this] { finished.Run(); });
}

void Shaker::Stop() {
  // Without this check, disabling an object that is not shaking would throw it back to its noted
  // pose.
  if (!shaking.IsActive()) return;
  shaking.Kill();
  Restore();
}

void Shaker::Restore() {
  transform().SetLocalPosition(initialPosition);
  transform().SetLocalRotation(initialRotation);
}

void Shaker::Describe(Members<Shaker>& m) {
  m.field("finished", &Shaker::finished)
      .field("shakeRotate", &Shaker::shakeRotate)
      .field("rotationMagnitude", &Shaker::rotationMagnitude)
      .field("shakePosition", &Shaker::shakePosition)
      .field("positionMagnitude", &Shaker::positionMagnitude)
      .field("shakeOnEnable", &Shaker::shakeOnEnable)
      .field("iterations", &Shaker::iterations)
      .field("duration", &Shaker::duration)
      .field("startDelay", &Shaker::startDelay)
      .field("randomDelay", &Shaker::randomDelay)
      .field("minMaxDelay", &Shaker::minMaxDelay)
      .field("shakeNowDuration", &Shaker::shakeNowDuration)
      .handler("Shake", &Shaker::Shake)
      .handler("ShakeNow", &Shaker::ShakeNow)
      .handler("Stop", &Shaker::Stop);
}
REGISTER(Shaker, Component);
