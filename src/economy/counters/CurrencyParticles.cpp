/*
 * Sends particles to a counter and, after statViewDelay seconds, posts the notification that makes
 * the counters count up. The sounds are timed backwards from the same delay, so both end together.
 * Each particle system may be left out.
 */
#include "economy/counters/CurrencyParticles.h"

#include "audio/WGSoundController.h"
#include "core/NotificationCenter.h"

void CurrencyParticles::PlayParticles(Vec3 destination, int count) {
  if (trailDestination) trailDestination->transform.SetPosition(destination + offset);
  if (trailParticles) trailParticles->Emit(count);
  if (burstParticles) burstParticles->Play();
  if (arrivalParticles) arrivalParticles->Play();
  if (rings) Ring(count);
  // Posted once per run, whatever the count.
  CallLater("OnArrived", statViewDelay);
}

// The last one is heard when all have arrived; more than a few would be noise.
Routine CurrencyParticles::Ring(int count) {
  constexpr float interval = 0.06f;
  const int heard = std::min(count, 5);
  WGSoundController::Play(GeneralClip::CoinCollect);
  // With a delay of 0.65 and five sounds this waits 0.35 seconds; the sounds then follow from 0.41
  // to 0.65.
  co_await Seconds{statViewDelay - static_cast<float>(heard) * interval};
  for (int i = 0; i < heard; i++) {
    co_await Seconds{interval};
    WGSoundController::Play(GeneralClip::CoinDeposit);
  }
}

// The name comes from the template and must equal the counter's BalanceUpdateNotification, such as
// "CoinsStatViewUpdate".
void CurrencyParticles::OnArrived() { NotificationCenter::PostNotification(this, balanceUpdateNotification); }

void CurrencyParticles::Describe(Members<CurrencyParticles>& m) {
  m.field("balanceUpdateNotification", &CurrencyParticles::balanceUpdateNotification)
      .field("trailParticles", &CurrencyParticles::trailParticles)
      .field("burstParticles", &CurrencyParticles::burstParticles)
      .field("arrivalParticles", &CurrencyParticles::arrivalParticles)
      .field("rings", &CurrencyParticles::rings)
      .field("trailDestination", &CurrencyParticles::trailDestination)
      .field("offset", &CurrencyParticles::offset)
      .field("statViewDelay", &CurrencyParticles::statViewDelay)
      .handler("OnArrived", &CurrencyParticles::OnArrived);
}

REGISTER(CurrencyParticles, Component);
