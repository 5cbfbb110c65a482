/*
 * Makes a counter and its particles from templates that the subclasses choose, and plays a gain
 * between them. Play shows the old balance and sends the particles off; once the counter's icon
 * has come to rest, OnAnimated waits a moment and Conclude tells the window. Play needs a Create
 * that succeeded.
 */
#include "economy/counters/CurrencyCollectAnimationInstantiator.h"

#include "core/app/App.h"
#include "core/themes/UIThemes.h"
#include "core/titles/GameBehavior.h"

void CurrencyCollectAnimationInstantiator::Create() {
  // Further calls do nothing once the counter exists. If creation was refused or a template was
  // absent, statView stays empty and Create can be called again later.
  if (statView || !ShouldCreate()) return;
  SceneObject *counter = StatViewTemplate(), *particles = ParticlesTemplate();
  if (!counter || !particles) return;
  statView = counter->Instantiate(statViewParent ? statViewParent.get() : object)->GetBelow<CurrencyStatView>(true);
  flyingParticles =
      particles->Instantiate(particlesStartPos ? particlesStartPos.get() : object)->GetBelow<CurrencyParticles>(true);
  statView->SetInteractable(interactableByDefault);
  statView->object->SetActive(enabledByDefault);
  statView->onAnimateComplete = Action(this, &CurrencyCollectAnimationInstantiator::OnAnimated);
}

void CurrencyCollectAnimationInstantiator::SetStatViewValue(const Decimal& value) {
  if (statView && statView->CountingText()) statView->CountingText()->Set(value);
}

void CurrencyCollectAnimationInstantiator::Play(const Decimal& from, const Decimal& to, float delayBeforeComplete) {
  if (!statView)
    return Log::Error("CurrencyCollectAnimationInstantiator attempting to play but stat view has not been created.");
  // Only negative values are passed over, so 0 means no wait. A delay given here stays in force
  // for later plays.
  if (delayBeforeComplete >= 0) delayBeforeConclusion = delayBeforeComplete;
  // The counter shows the current balance when it is enabled, and the window has already credited
  // that, so the old value must be written after this.
  statView->object->SetActive(true);
  SetStatViewValue(from);
  // This draws nothing yet; the old value stays in view until the arrival makes the counter count
  // up.
  statView->SetTargetBalance(to);
  // Going from 120 to 150 sends 30 particles; fractions are dropped.
  flyingParticles->PlayParticles(statView->Icon()->transform.Position(), static_cast<int>(to - from));
}

void CurrencyCollectAnimationInstantiator::OnAnimated() {
  // The unscaled clock keeps this wait independent of the game's time scale. The name must match
  // the handler in Describe.
  CallLater("Conclude", delayBeforeConclusion, Clock::Unscaled);
}

void CurrencyCollectAnimationInstantiator::Conclude() {
  // The window hears of the end before the counter is hidden.
  onComplete();
  if (disableOnComplete && statView) statView->object->SetActive(false);
}

void CurrencyCollectAnimationInstantiator::Describe(Members<CurrencyCollectAnimationInstantiator>& m) {
  using C = CurrencyCollectAnimationInstantiator;
  m.field("statViewParent", &C::statViewParent)
      .field("particlesStartPos", &C::particlesStartPos)
      .field("enabledByDefault", &C::enabledByDefault)
      .field("interactableByDefault", &C::interactableByDefault)
      .field("disableOnComplete", &C::disableOnComplete)
      .field("delayBeforeAnimationConclusion", &C::delayBeforeConclusion)
      .handler("Conclude", &C::Conclude);
}

SceneObject* CoinCurrencyCollectAnimationInstantiator::StatViewTemplate() const {
  return UITheme::CoinCurrencyStatViewPrefab();
}
SceneObject* CoinCurrencyCollectAnimationInstantiator::ParticlesTemplate() const {
  return UITheme::CoinCurrencyParticleSystem();
}

SceneObject* GemsCollectAnimationInstantiator::StatViewTemplate() const { return UITheme::GemCurrencyStatViewPrefab(); }
SceneObject* GemsCollectAnimationInstantiator::ParticlesTemplate() const {
  return UITheme::GemCurrencyParticleSystem();
}
// Until gems are unlocked there is no counter, and Play only logs an error.
bool GemsCollectAnimationInstantiator::ShouldCreate() const { return App::Title().GemsUnlocked(); }

REGISTER(CurrencyCollectAnimationInstantiator, Component);
REGISTER(CoinCurrencyCollectAnimationInstantiator, CurrencyCollectAnimationInstantiator);
REGISTER(GemsCollectAnimationInstantiator, CurrencyCollectAnimationInstantiator);
