#pragma once

#include <optional>

#include "economy/purchases/GooglePurchasesBridge.h"
#include "economy/purchases/PurchaseModel.h"
#include "engine/objects/Callback.h"

// Leads a purchase through the platform's store. The one that is under way is kept on the device, so that it is known
// what was bought when the game dies after the payment. Buying begins with PurchaseProxy.
class InAppPurchasesManager {
 public:
  void Init(const std::string& key) { bridge.Init(key); }
  bool Initialized() const { return initialized; }  // the store can be used
  static void QueryInventory(const std::vector<std::string>& skus);
  static void QueryHistory();

  static inline bool inPurchaseIntent = false;  // one is under way, so the player has not really left the game
  static inline bool wasCancelled = false;     // by the player, the last one that has ended
  const PurchaseModel* CurrentPurchase() const { return currentPurchase ? &*currentPurchase : nullptr; }
  static std::optional<PurchaseModel> DeserializeCurrentPurchaseFromPrefs();
  void ClearPurchaseFromPrefs();

  // Hear of every payment that has ended, subscriptions apart.
  struct Listeners {
    CallbackList<const NativePurchase&> success, error;
  } purchases, subscriptions;

  // What the player has got, but the platform's store doesn't know yet.
  static bool IsGranted(const std::string& token);
  static void SetGranted(const std::string& token, bool granted);

 private:
  friend class PurchaseProxy;
  friend class GooglePurchasesBridge;
  bool Purchase(const PurchaseModel& purchase);
  static void AskAgain();
  void Notify(bool success, const NativePurchase& payment);
  static void TakePrices(const Json& products);

  GooglePurchasesBridge bridge{*this};
  bool initialized = false;
  std::optional<PurchaseModel> currentPurchase;
};
