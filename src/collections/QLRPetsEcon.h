#pragma once

// The pets' tuning values.
class QLRPetsEcon {
 public:
  static constexpr int defaultFoodQuantity = 2, defaultPotionsQuantity = 500;  // a new player's
};
