#pragma once

#include "core/singletons/MonoSingleton.h"
#include "economy/purchases/PurchaseModel.h"
#include "engine/values/DateTime.h"

class DebugPage;

// A sale for whoever has paid for a hint: one pack, for a few minutes. Each week that the player doesn't buy it, a
// better one takes its place.
class WGWaterfallSaleManager : public MonoSingleton<WGWaterfallSaleManager> {
 public:
  static bool CanDisplayWaterfallSale();
  static void ShowPopup();

  static PurchaseModel GetOffer();  // of this week
  static int MinutesToDisplay();

  static void Describe(Members<WGWaterfallSaleManager>& m);

 private:
  void InitMonoSingleton() override;
  void OnServerSync();
  void OnHintUsed() { hintUsed = true; }
  int Package() const;  // its number in the catalogue
  TimeSpan Interval() const;

  bool waterfallEnabled = true;
  int priceReductionInterval = 7;  // days
  int levelLock = 10;
  int minutesToDisplay = 10;
  bool hintUsed = false, seen = false;    // in this run of the game
  static inline bool useMinutes = false;  // for developers: of the interval, not days
  static const DebugPage page;
};
