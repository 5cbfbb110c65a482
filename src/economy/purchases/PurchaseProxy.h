#pragma once

// Where in the game a purchase begins.
enum class TrackerPurchasePoints {
  None,
  Game_Hint_OOC = 6,  // out of coins, as in the others of that ending
  Game_HPK_OOC = 8,
  Game_HMG_OOC = 9,
  Game_Ads_Control_No_Ads = 18,
  StarterPackOOCFlow = 47,
  Post_Level_Rewarded_Offer = 49,
  Category_Unlock_OOC = 69
};

// The way to buy something.
class PurchaseProxy {
 public:
  static void SetPurchasePoint(TrackerPurchasePoints) {}
  static TrackerPurchasePoints CurrentPurchasePoint() { return TrackerPurchasePoints::None; }
};
