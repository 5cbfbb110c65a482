#pragma once

// Where in the game a purchase begins.
enum class TrackerPurchasePoints { None };

// The way to buy something.
class PurchaseProxy {
 public:
  static TrackerPurchasePoints CurrentPurchasePoint() { return TrackerPurchasePoints::None; }
};
