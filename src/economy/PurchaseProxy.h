#pragma once

// Where in the game a purchase begins.
enum class TrackerPurchasePoints { None, Game_Ads_Control_No_Ads = 18, Post_Level_Rewarded_Offer = 49 };

// The way to buy something.
class PurchaseProxy {
 public:
  static void SetPurchasePoint(TrackerPurchasePoints) {}
  static TrackerPurchasePoints CurrentPurchasePoint() { return TrackerPurchasePoints::None; }
};
