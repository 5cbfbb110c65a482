#pragma once

#include "engine/values/DateTime.h"

// The rules for adverts.
class AdsManager {
 public:
  static void HandlePurchase() {}
  static void AddNoAdsCooldown(int seconds);  // on top of what is left of an earlier time
  static void StartLevelsWithoutAds(int /*playerLevel*/) {}
  static bool RewardVideoCapReached() { return true; }
  static DateTime AdsCooldownEnd() { return {}; }  // after enough adverts there is a pause
  static int GetNonClickerThreshold() { return 0; }
  static void AddAdsWatchedFromVersionUpdate() {}
  static void AddPurchaseCooldownFromVersionUpdate() {}
};
