#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/storage/Stored.h"
#include "engine/values/DateTime.h"
#include "engine/values/Json.h"

// When bundles are sold.
struct LimitedTimeframe {
  DateTime startDate;  // the device's local time
  int durationDays = 0;

  DateTime GetEndDate() const { return startDate.AddDays(durationDays); }
  bool IsWithinTimeFrame(const DateTime& time) const { return startDate < time && time <= GetEndDate(); }
  std::string ToString() const;  // purchases are counted by this
};

// Bundles of coins, letters and food for the pets. They are sold for a few days at a time, each only so often, to
// players who collect letters and have a pet. What was bought is given and counted wherever the purchase is completed;
// the manager itself counts levels, and hands over letters that had to wait.
class LimitedTimeBundlesManager : public MonoSingleton<LimitedTimeBundlesManager> {
 public:
  static void DigestBundleKnobs(const Json& told);  // what makes no sense there changes nothing

  // Records of the catalogue, which everybody shares.
  static const std::vector<Json>& GetAllBundles();
  static std::vector<Json> GetAvailableBundles();  // that the player can buy now
  static bool HaveBundlesToShow() { return !GetAvailableBundles().empty(); }
  static int GetCurrentCountOfBundlePurchase(const std::string& bundle);  // in this timeframe

  static DateTime GetCurrentOfferEndTime();  // in UTC; long past while there is no offer
  static int GetHighestExtraDisplay();       // by how many percent a bundle is worth more than it costs

  static bool ShouldShowBundlesPopup();
  static constexpr Stored<int> levelsSincePopupShown{"ltb_popup_lvl"};

  static void OpenLetters();  // the box with those that were bought

 private:
  void InitMonoSingleton() override;
  void Start() override;
};
