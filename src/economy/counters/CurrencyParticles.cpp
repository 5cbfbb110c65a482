#include "economy/counters/CurrencyParticles.h"

#include "core/NotificationCenter.h"

void CurrencyParticles::PlayParticles(Vec3 destination, int count) {
  if (trailDestination) trailDestination->transform.SetPosition(destination + offset);
  if (trailParticles) trailParticles->Emit(count);
  if (burstParticles) burstParticles->Play();
  CallLater("OnArrived", statViewDelay);
}

void CurrencyParticles::OnArrived() { NotificationCenter::PostNotification(this, balanceUpdateNotification); }

void CurrencyParticles::Describe(Members<CurrencyParticles>& m) {
  m.field("balanceUpdateNotification", &CurrencyParticles::balanceUpdateNotification)
      .field("trailParticles", &CurrencyParticles::trailParticles)
      .field("burstParticles", &CurrencyParticles::burstParticles)
      .field("trailDestination", &CurrencyParticles::trailDestination)
      .field("offset", &CurrencyParticles::offset)
      .field("statViewDelay", &CurrencyParticles::statViewDelay)
      .handler("OnArrived", &CurrencyParticles::OnArrived);
}

REGISTER(CurrencyParticles, Component);
