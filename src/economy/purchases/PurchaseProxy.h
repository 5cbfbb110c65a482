#pragma once

#include "economy/purchases/TrackerPurchasePoints.h"

struct PurchaseModel;

// The way to buy something. Whoever offers a purchase, or a way to the store, first says where the player is.
class PurchaseProxy {
 public:
  static TrackerPurchasePoints CurrentPurchasePoint() { return currentPurchasePoint; }
  static void SetPurchasePoint(TrackerPurchasePoints point) { currentPurchasePoint = point; }

  // False when the platform's store cannot be reached. How it ends is told by PurchasesHandler.
  static bool Purchase(PurchaseModel& purchase);

 private:
  static inline TrackerPurchasePoints currentPurchasePoint = TrackerPurchasePoints::Unknown;
};
