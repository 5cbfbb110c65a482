#pragma once

#include "core/records/EncodableModel.h"

// What the daily bonus gives to players with so many coins.
struct DailyBonusTier : EncodableModel<DailyBonusTier> {
  std::string threshold;  // coins
  std::vector<int> rewards;

  static void Describe(Members<DailyBonusTier>& m) {
    m.field("threshold", &DailyBonusTier::threshold).server("cb");
    m.field("rewards", &DailyBonusTier::rewards).server("cr");
  }
};
