#pragma once

#include "core/singletons/MonoSingletonSelfGenerating.h"
#include "economy/purchases/PurchaseModel.h"
#include "ui/windows/WGMessagePopup.h"

// Sells what stands in stores, and tells the one that is open how it went.
class WGStoreController : public MonoSingletonSelfGenerating<WGStoreController> {
 public:
  // A window that sells shows a failure itself, as long as it is there; otherwise the store does.
  void Purchase(PurchaseModel purchase, Callback<Message> onFailed = {});

  // What is for sale.
  static std::vector<PurchaseModel> RetrievePurchasePacks();  // coins, and no more adverts
  static std::vector<PurchaseModel> RetrieveGemPurchasePacks() { return Retrieve("gems"); }
  static std::vector<PurchaseModel> RetrievePetsFoodPurchasePacks() { return Retrieve("pets_food"); }
  static std::vector<PurchaseModel> RetrievePetsPotionsPurchasePacks() { return Retrieve("pets_potions"); }

 private:
  void Created() override;
  void OnPurchaseCompleted(const PurchaseModel& purchase);
  void OnPurchaseFailure(const PurchaseModel& purchase);
  void HandlePurchaseFailed(Message message);
  static std::vector<PurchaseModel> Retrieve(std::string_view kind);

  Callback<Message> onStorePurchaseFailed;  // of the latest purchase
};
