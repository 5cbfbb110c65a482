#pragma once

#include "economy/purchases/PurchaseProxy.h"

// The offer for new players.
class WGStarterPackController {
 public:
  static bool FeatureRelevant() { return false; }  // to this player, now
  static bool TryShowPopup() { return false; }     // once
  static void Show(TrackerPurchasePoints /*accessPoint*/) {}
};
