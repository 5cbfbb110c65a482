#pragma once

#include "engine/objects/ClassInfo.h"

// What the daily bonus gives to players with so many coins.
struct DailyBonusTier {
  static void Describe(Members<DailyBonusTier>&) {}
};
