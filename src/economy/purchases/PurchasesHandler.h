#pragma once

#include "core/Hook.h"
#include "economy/purchases/PurchaseModel.h"
#include "net/DefaultHandler.h"

struct NativePurchase;

// The player has what was bought, and it is saved.
struct AfterPurchase : Hook<AfterPurchase> {
  using Hook::Hook;
};

// Gives the player what was bought.
class PurchasesHandler : public DefaultHandler<PurchasesHandler> {
 public:
  static inline CallbackList<PurchaseModel&> onProcessPurchase;  // before it is given: the goods may still change
  static inline CallbackList<const PurchaseModel&> onPurchaseCompleted;  // the player has them
  static inline CallbackList<const PurchaseModel&> onPurchaseFailure;

  static void RegisterPurchase(const PurchaseModel& purchase);  // in what is known of the player as a buyer

 private:
  void AwakeLogic() override;
  void OnPurchaseComplete(const NativePurchase& paid);
  void OnPurchaseFailed(const NativePurchase& payment);
};
