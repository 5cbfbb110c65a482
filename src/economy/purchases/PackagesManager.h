#pragma once

#include <string_view>

#include "engine/values/Decimal.h"

// What the store offers, in the order of its prices.
class PackagesManager {
 public:
  static int Count(std::string_view /*kind*/) { return 0; }
  static float GetPriceByIndex(std::string_view /*kind*/, int /*index*/) { return 1; }
  static Decimal GetCreditsAmountByIndex(std::string_view /*kind*/, int /*index*/) { return 0; }
};
