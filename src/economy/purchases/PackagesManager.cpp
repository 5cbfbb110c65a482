/*
 * Keeps a catalogue for each game, copied from the store configuration when it is first needed,
 * and answers questions by kind, id or position from it. Prices that the platform reports are
 * written into these copies, where later purchase models pick them up. Offers are put together
 * from two packages: their own, and the dearer one that they name.
 */
#include "economy/purchases/PackagesManager.h"

#include <algorithm>

#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "economy/purchases/PurchaseModel.h"
#include "engine/log/Log.h"
#include "player/PrettyPrint.h"

namespace {
struct Catalogue {
  std::map<std::string, std::vector<Json>, std::less<>> packages;  // by kind
  float bestValuePrice = -1;

  Catalogue() {
    for (auto& [kind, list] : App::Configuration().storeConfig.Packages().Members())
      for (const Json& package : list.Items()) packages[kind].push_back(Own(kind, package));
  }

  // Prices will be written into it.
  static Json Own(const std::string& kind, const Json& package) {
    Json own = Json::Object(package.Members());
    if (package["id"].AsText() == "id_removeAds1")
      own.Set(kind, std::max(10.f, static_cast<float>(App::GetGameEcon().noAdsStarterPackCoinAmount) / 10));
    // Comes after the ad removal amount, so that is multiplied too: with 1000 coins per credit, 72
    // becomes 72000. Only the "credits" list is scaled; credits inside a package of another kind
    // keep their number.
    if (kind == "credits") own.Set(kind, own[kind].AsDecimal() * App::Title().CoinsPerCredit());
    return own;
  }
};

Catalogue& Current() {
  // Each catalogue is built at the first request for its game, so configuration, title and economy
  // must be ready by then. Adding another game to the map doesn't move the existing ones, which
  // keeps references to their lists valid.
  static std::map<WordGames::GameNames, Catalogue> catalogues;
  return catalogues[App::Game()];
}
}  // namespace

const std::vector<Json>& PackagesManager::GetPackages(std::string_view kind) {
  static const std::vector<Json> none;
  auto found = Current().packages.find(kind);
  return found == Current().packages.end() ? none : found->second;
}

Json PackagesManager::GetPackageById(std::string_view id) {
  for (auto& [kind, list] : Current().packages)
    for (const Json& package : list)
      if (package["id"].AsText() == id) return package;
  return {};
}

Json PackagesManager::GetPackageBySubscriptionID(std::string_view kind, Ticket ticket) {
  std::string_view part = ticket == Ticket::Golden ? "golden_ticket" : "silver_ticket";
  // Takes the first package whose id contains the part, such as "id_golden_ticket_subscription".
  // Without a match the title's filter gets a null object.
  auto& packages = GetPackages(kind);
  auto found = std::ranges::find_if(
      packages, [&](const Json& package) { return package["id"].AsText().find(part) != std::string::npos; });
  return App::Title().FilterSubscriptionDictionary(found == packages.end() ? Json() : *found);
}

// The index must lie within the list; for a kind that isn't sold, no index does.
float PackagesManager::GetPriceByIndex(std::string_view kind, size_t index) {
  return GetPackages(kind)[index]["sale_price"].AsFloat(1);
}

// Steps over packages bought once for good, but never past the last one. In the default credits,
// index 0 is the ad removal pack, so the answer is the amount of "id_credits1".
Decimal PackagesManager::GetCreditsAmountByIndex(std::string_view kind, size_t index) {
  auto& packages = GetPackages(kind);
  while (index + 1 < packages.size() && IsNonConsumable(packages[index]["id"].AsText())) index++;
  return packages[index][kind].AsDecimal();
}

PurchaseModel PackagesManager::GetOffer(const std::string& id) {
  PurchaseModel offer(GetPackageById(id)), usual = GetUsualPack(id);
  // Set again from the argument, so that the id is kept even if the catalogue has no such package.
  offer.internalId = id;
  // Adds to credits that the offer's own package may bring, and doesn't replace them.
  offer.AddReward("credits", usual.Credits());
  offer.targetSalePrice = usual.salePrice;
  return offer;
}

PurchaseModel PackagesManager::GetUsualPack(const std::string& offer) {
  return PurchaseModel(GetPackageById(GetPackageById(offer)["credit_package"].AsText()));
}

PurchaseModel PackagesManager::Rebuild(const std::string& id) {
  PurchaseModel purchase = GetOffer(id);
  purchase.AddInstruction(PurchaseCommands::Resumed);
  return purchase;
}

void PackagesManager::UpdateCreditsFromStore(const Json& prices) {
  Log::Info("UpdateCreditsFromStore ::\n" + PrettyPrint::PrintJson(prices));
  // A package whose id has no text among the prices keeps the "regular_price" it had.
  for (auto& [kind, list] : Current().packages)
    for (Json& package : list)
      if (const Json& price = prices[package["id"].AsText()]; price.IsText()) package.Set("regular_price", price);
}

float PackagesManager::GetBestValuePackPrice(const std::vector<PurchaseModel>& packs) {
  float& best = Current().bestValuePrice;
  // Once a positive price is found, later lists are ignored. An empty first list leaves it at -1,
  // so the next list can still settle it.
  if (best > 0) return best;
  for (const PurchaseModel& pack : packs) best = std::max(best, pack.salePrice);
  return best;
}
