#pragma once

#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "economy/store/IStoreUI.h"
#include "engine/interface/Text.h"
#include "ui/windows/MRFWindow.h"
#include "ui/windows/WGMessagePopup.h"

// A small store with nothing but food for the pets, or nothing but potions. It opens where either is wanted.
class WGStoreQLRPets : public Component, public IStoreUI {
 public:
  enum class StoreType { FOOD, POTIONS };
  static void Open(StoreType type, bool showNext = false);

  void PurchaseItemModel(const PurchaseModel& pack, SceneObject* from) override;
  void ShowConnectionRequired() override { GiveWayTo(WGMessagePopup::InternetRequired()); }

  static void Describe(Members<WGStoreQLRPets>& m);

 private:
  void Init(StoreType type);
  void Close() { MRFWindow::Close(*object); }
  void Enabled() override;
  void Disabled() override;
  void OnPurchaseCompleted(const PurchaseModel& purchase);
  void GiveWayTo(Message message);  // OK leads back to the store
  Routine PlayGain(int amount);

  StoreType storeType = StoreType::FOOD;
  Ref<Text> bannerText;
  Ref<SceneObject> packParentXfm, goods;  // the latter where something was bought last; it flies from there
  Ref<CurrencyCollectAnimationInstantiator> foodAnim, potionAnim;
  bool isBuying = false;
};
