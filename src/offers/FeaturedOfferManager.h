#pragma once

#include <optional>

#include "economy/purchases/PurchaseModel.h"

// Offers a better pack to those who have bought before.
class FeaturedOfferManager {
 public:
  // A dearer pack than the last one for those who keep to one price, with some coins more; none for everybody else, and
  // for some days after it was bought.
  static std::optional<PurchaseModel> DetermineFeaturedOfferPack();

  static inline int minimumPurchases = 2;
  static inline int purchasePercent = 20;    // how far the last price must lie from the average
  static inline int bonusCoinsPercent = 10;  // of the pack's coins
  static inline int postPurchaseDelayDays = 3;
};
