#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "economy/Ticket.h"
#include "economy/purchases/PurchaseModel.h"

// What the title sells. Packages are JSON objects that everybody shares: a price that the platform's store has told is
// seen by all. They are asked for by kind of Goods, or as "bundles" or "special" offers; a kind that isn't sold has
// none.
class PackagesManager {
 public:
  static const std::vector<Json>& GetPackages(std::string_view kind);
  static Json GetPackageById(std::string_view id);  // of any kind; null when there is none
  static Json GetPackageBySubscriptionID(std::string_view kind, Ticket ticket);
  static float GetPriceByIndex(std::string_view kind, size_t index);
  static Decimal GetCreditsAmountByIndex(std::string_view kind, size_t index);  // there or in the next one to consume

  // Some offers give the coins of a dearer pack.
  static PurchaseModel GetOffer(const std::string& id);
  static PurchaseModel GetUsualPack(const std::string& offer);

  static PurchaseModel Rebuild(const std::string& id);  // a purchase of which nothing else is known any more
  static bool IsNonConsumable(std::string_view id) { return id.find("remove") != id.npos; }  // bought once, for good

  static void UpdateCreditsFromStore(const Json& prices);  // texts by the packages' ids
  // The highest of these prices. The first list settles it; later it may be asked for without one.
  static float GetBestValuePackPrice(const std::vector<PurchaseModel>& packs = {});
};
