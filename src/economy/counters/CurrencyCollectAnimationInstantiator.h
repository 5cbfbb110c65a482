#pragma once

#include "economy/counters/CurrencyParticles.h"
#include "economy/counters/CurrencyStatView.h"

// Gives a window a counter and the particles that fly to it, both as the theme has them. The window credits the
// currency first and then plays the way from the old balance to the new one.
class CurrencyCollectAnimationInstantiator : public Component {
 public:
  void Create();
  CurrencyStatView* StatView() const { return statView.get(); }
  void SetStatViewValue(const Decimal& value);
  // Without a delay the one of the template counts.
  void Play(const Decimal& from, const Decimal& to, float delayBeforeComplete = -1);
  Action onComplete;

  bool enabledByDefault = true;  // the counter is there from the beginning

  static void Describe(Members<CurrencyCollectAnimationInstantiator>& m);

 protected:
  virtual SceneObject* StatViewTemplate() const = 0;
  virtual SceneObject* ParticlesTemplate() const = 0;
  virtual bool ShouldCreate() const { return true; }

 private:
  void Created() override { Create(); }
  void OnAnimated();
  void Conclude();

  Ref<SceneObject> statViewParent;     // otherwise it stands on this object
  Ref<SceneObject> particlesStartPos;  // otherwise they come out of it
  bool interactableByDefault = true;
  bool disableOnComplete = false;
  float delayBeforeConclusion = 0.25f;
  Ref<CurrencyStatView> statView;
  Ref<CurrencyParticles> flyingParticles;
};

class CoinCurrencyCollectAnimationInstantiator : public CurrencyCollectAnimationInstantiator {
  SceneObject* StatViewTemplate() const override;
  SceneObject* ParticlesTemplate() const override;
};

class GemsCollectAnimationInstantiator : public CurrencyCollectAnimationInstantiator {
  SceneObject* StatViewTemplate() const override;
  SceneObject* ParticlesTemplate() const override;
  bool ShouldCreate() const override;
};
