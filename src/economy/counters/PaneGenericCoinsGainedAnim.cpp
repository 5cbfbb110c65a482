/*
 * Shows a gain as a burst of particles and a number that follows them. Without the timer the
 * attractor drives it: each hit moves the number by one and the last one concludes. With the timer
 * those callbacks do nothing, and two delayed calls count and conclude instead.
 */
#include "economy/counters/PaneGenericCoinsGainedAnim.h"

void PaneGenericCoinsGainedAnim::Created() {
  if (!particleAttractor) return;
  if (!particleAttractor->endPoint) particleAttractor->endPoint = object;
  particleAttractor->onParticleHit.Add(this, &PaneGenericCoinsGainedAnim::CountOne);
  particleAttractor->onParticleHitsComplete.Add(this, &PaneGenericCoinsGainedAnim::OnAllArrived);
}

void PaneGenericCoinsGainedAnim::Set(const Decimal& value) {
  if (textTween) textTween->Set(value);
}

void PaneGenericCoinsGainedAnim::Play(const Decimal& from, const Decimal& to, SceneObject* particleStart) {
  startCoins = from;
  finalCoins = to;
  Set(from);
  object->SetActive(true);
  if (particleAttractor && particleAttractor->particles) {
    Particles& coins = *particleAttractor->particles;
    coins.transform().SetPosition((particleStart ? particleStart : object)->transform.Position());
    // Fractions are cut before subtracting, so 10.5 to 13.2 gives 13 - 10 = 3. A loss gives a
    // positive rate too.
    coins.rate = static_cast<float>((to.Truncate() - from.Truncate()).Abs());
    coins.duration = burstsTime;
    coins.Play();
  }
  if (!useTimer) return;
  // With the defaults the count starts at 0.5 * 4 = 2 seconds and Conclude comes at 4, where its
  // Set ends whatever is left of the tween.
  CallLater("CountAll", firstCoinPercent * totalTime);
  CallLater("Conclude", totalTime);
}

void PaneGenericCoinsGainedAnim::CountOne() {
  if (useTimer) return;
  // Steps by one towards the final value in either direction and stops there: 10 to 12.5 shows 11,
  // 12, 12.5, and further hits change nothing.
  startCoins = finalCoins > startCoins ? std::min(startCoins + 1, finalCoins) : std::max(startCoins - 1, finalCoins);
  Set(startCoins);
}

void PaneGenericCoinsGainedAnim::CountAll() {
  if (textTween) textTween->Tween(startCoins, finalCoins, CountUpDuration());
}

void PaneGenericCoinsGainedAnim::OnAllArrived() {
  if (!useTimer) Conclude();
}

void PaneGenericCoinsGainedAnim::Conclude() {
  Set(finalCoins);
  onClosed();
  if (disableWhenComplete) object->SetActive(false);
}

void PaneGenericCoinsGainedAnim::Disabled() {
  if (!stopOnDisable) return;
  // Drops the delayed CountAll and Conclude, so a run that is broken off here doesn't call
  // onClosed later.
  CancelCalls();
  if (textTween) textTween->HaltImmediate();
}

void PaneGenericCoinsGainedAnim::Describe(Members<PaneGenericCoinsGainedAnim>& m) {
  using P = PaneGenericCoinsGainedAnim;
  m.field("particleAttractor", &P::particleAttractor)
      .field("textTween", &P::textTween)
      .field("stopOnDisable", &P::stopOnDisable)
      .field("disableWhenComplete", &P::disableWhenComplete)
      .field("useTimer", &P::useTimer)
      .field("burstsTime", &P::burstsTime)
      .field("firstCoinPercent", &P::firstCoinPercent)
      .field("lastCoinPercent", &P::lastCoinPercent)
      .field("totalTime", &P::totalTime)
      .handler("CountAll", &P::CountAll)
      .handler("Conclude", &P::Conclude);
}

REGISTER(PaneGenericCoinsGainedAnim, Component);
