#pragma once

#include "collections/pets/PetPack.h"
#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "ui/windows/MRFWindow.h"

// A small store with nothing but food for the pets, or nothing but potions. It opens where either is wanted.
class WGStoreQLRPets : public Component {
 public:
  enum class StoreType { FOOD, POTIONS };
  static void Open(StoreType type, bool showNext = false);

  static void Describe(Members<WGStoreQLRPets>& m);

 private:
  void Init(StoreType type);
  void Enabled() override;
  void Disabled() override;
  void OnPackClick(const PetPack& pack, bool connected);
  void OnPurchaseCompleted(const PurchaseModel& purchase);
  void OnPurchaseFailure(const PurchaseModel&);
  Routine PlayGain(int amount);
  void Close() { MRFWindow::Close(*object); }

  StoreType storeType = StoreType::FOOD;
  Ref<Text> bannerText;
  std::vector<Ref<PetPack>> packItems;  // the smallest first
  Ref<SceneObject> goods;               // where something was bought last; it flies from there
  Ref<CurrencyCollectAnimationInstantiator> foodAnim, potionAnim;
  bool isBuying = false;
};
