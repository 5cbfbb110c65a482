/*
 * Gives the fixed answers of a game without adverts: there is no instance, and every purchase
 * point has the tag None and an empty event name.
 */
#pragma once

#include <string>

#include "economy/PurchaseProxy.h"

enum class HeyZapAdTag { None };
enum class CurrencyRewardType { Coins, Gems };

// The adverts' way onto the screen.
class AdsUIController {
 public:
  static AdsUIController* Instance() { return nullptr; }
  void HandlePurchase() {}
  void TryShowPromptVideo(TrackerPurchasePoints) {}
  static HeyZapAdTag GetTagForPurchasePoint(TrackerPurchasePoints) { return HeyZapAdTag::None; }
  static std::string GetFreeCoinsEventForPurchasePoint(TrackerPurchasePoints) { return {}; }
};
