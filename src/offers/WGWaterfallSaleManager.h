#pragma once

// A sale whose packs get cheaper one after the other.
class WGWaterfallSaleManager {
 public:
  static bool CanDisplayWaterfallSale() { return false; }
  static void ShowPopup() {}
};
