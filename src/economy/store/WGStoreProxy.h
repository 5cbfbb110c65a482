#pragma once

#include "core/Hook.h"
#include "economy/purchases/PurchaseProxy.h"
#include "ui/windows/WGWindow.h"

// Somebody cannot pay a price. Who has a better offer than the store shows it, and sets this to true.
struct CoinsMissing : Hook<CoinsMissing, bool&> {
  using Hook::Hook;
};

// Stands for the store among the windows: the store opens when its turn comes, and the next window waits until the
// player is back.
class WGStoreProxy : public WGWindow {
 public:
  Action onClose;  // once, when the store has closed

  static void Open(TrackerPurchasePoints point, bool next = false);  // next: before windows that wait already
  // For a price that the player cannot pay.
  static void OfferCoins(TrackerPurchasePoints point);

 private:
  void Start() override;
  void OnCloseCallback(bool purchased);
};
