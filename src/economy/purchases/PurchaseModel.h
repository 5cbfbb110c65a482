#pragma once

// One package of the store, or one purchase.
struct PurchaseModel {
  float salePrice = 0;  // in dollars
};
