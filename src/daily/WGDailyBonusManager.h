#pragma once

// Coins for those who come back every day.
class WGDailyBonusManager {
 public:
  static bool CheckAvailable() { return false; }  // to be collected, or not shown yet in this run
  static void TryShowDailyBonus() {}
};
