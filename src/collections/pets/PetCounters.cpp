/*
 * Supplies the counters for pet food and potions, and the animations that fly each of them to its
 * counter. Each counter gives its base class a balance, the name of the message that announces a
 * change, and the store page a tap opens. Each animation only picks its counter and particle
 * templates from the theme; the rest of the work lies in the base classes.
 */
#include "collections/pets/WGStoreQLRPets.h"
#include "core/app/App.h"
#include "core/themes/UIThemes.h"
#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "player/Player.h"

// What the player has for the pets; a tap leads to more. The particles that fly there, and whoever spends some, tell
// when it changes.
class QLRPetsFoodStatView : public CurrencyStatView {
 public:
  static void Describe(Members<QLRPetsFoodStatView>& m) {
    // Must be the same name as in BalanceUpdateNotification below, so that the message reaches
    // CountUp.
    m.handler("OnPetsFoodUpdated", &QLRPetsFoodStatView::CountUp);
  }

 private:
  std::string BalanceUpdateNotification() const override { return "OnPetsFoodUpdated"; }
  // Read from the player on each call, so no copy here can fall behind.
  Decimal Balance() const override { return App::Player().Food(); }
  void OnTouchAreaClicked() override { WGStoreQLRPets::Open(WGStoreQLRPets::StoreType::FOOD); }
};
REGISTER(QLRPetsFoodStatView, CurrencyStatView);

class QLRPetsPotionsStatView : public CurrencyStatView {
 public:
  // Potions have a message of their own, so a change in food doesn't set this counter going.
  static void Describe(Members<QLRPetsPotionsStatView>& m) {
    m.handler("OnPetsPotionsUpdated", &QLRPetsPotionsStatView::CountUp);
  }

 private:
  std::string BalanceUpdateNotification() const override { return "OnPetsPotionsUpdated"; }
  Decimal Balance() const override { return App::Player().Potions(); }
  void OnTouchAreaClicked() override { WGStoreQLRPets::Open(WGStoreQLRPets::StoreType::POTIONS); }
};
REGISTER(QLRPetsPotionsStatView, CurrencyStatView);

class QLRPetFoodAnimationInstantiator : public CurrencyCollectAnimationInstantiator {
  SceneObject* StatViewTemplate() const override { return UITheme::PetsFoodStatViewPrefab(); }
  SceneObject* ParticlesTemplate() const override { return UITheme::PetsFoodCurrencyParticleSystem(); }
};
REGISTER(QLRPetFoodAnimationInstantiator, CurrencyCollectAnimationInstantiator);

class QLRPetPotionAnimationInstantiator : public CurrencyCollectAnimationInstantiator {
  SceneObject* StatViewTemplate() const override { return UITheme::PetsPotionsStatViewPrefab(); }
  SceneObject* ParticlesTemplate() const override { return UITheme::PetsPotionsCurrencyParticleSystem(); }
};
REGISTER(QLRPetPotionAnimationInstantiator, CurrencyCollectAnimationInstantiator);
