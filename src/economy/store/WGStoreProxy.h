#pragma once

#include "economy/purchases/PurchaseProxy.h"
#include "engine/interface/Text.h"
#include "engine/values/Decimal.h"
#include "ui/windows/WGWindowManager.h"

// The way into the store. There is nothing to buy yet, so it only tells how many coins are missing.
class WGStoreProxy : public WGWindow {
 public:
  // For a price that the player cannot pay.
  static void OfferCoins(TrackerPurchasePoints point, const Decimal& price);

  static void Describe(Members<WGStoreProxy>& m);

 private:
  Ref<Text> message;
};
