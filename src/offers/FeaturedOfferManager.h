#pragma once

// Offers a better pack to those who have bought before.
class FeaturedOfferManager {
 public:
  static inline int minimumPurchases = 2;
  static inline int purchasePercent = 20;    // how far the last price must lie from the average
  static inline int bonusCoinsPercent = 10;  // of the pack's coins
  static inline int postPurchaseDelayDays = 3;
};
