#include "economy/purchases/PackagesManager.h"

#include <algorithm>

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/purchases/PackageDefinitions.h"
#include "economy/purchases/PurchaseModel.h"
#include "engine/log/Log.h"
#include "player/PrettyPrint.h"

namespace {
struct Catalogue {
  std::unique_ptr<PackageDefinitions> packages = App::Title().GetDefinitions();
  float bestValuePrice = -1;

  Catalogue() {
    for (Json package : packages->StandardCreditsScheme())
      package.Set("credits", package["credits"].AsDecimal() * App::Title().CoinsPerCredit());
  }
};

Catalogue& Current() {
  static std::map<WordGames::GameNames, Catalogue> catalogues;
  return catalogues[App::Game()];
}

std::vector<const std::vector<Json>*> AllLists() {
  PackageDefinitions& all = *Current().packages;
  return {&all.StandardCreditsScheme(), &all.GemsPackages(),    &all.PetsFoodPackages(),
          &all.PetsPotionsPackages(),   &all.BundlesPackages(), &all.SpecialPackages()};
}
}  // namespace

PackageDefinitions& PackagesManager::GetDef() { return *Current().packages; }

const std::vector<Json>& PackagesManager::GetPackages(std::string_view kind) {
  PackageDefinitions& all = GetDef();
  if (kind == "pets_food") return all.PetsFoodPackages();
  if (kind == "pets_potions") return all.PetsPotionsPackages();
  if (kind == "gems") return all.GemsPackages();
  if (kind == "special") return all.SpecialPackages();
  return all.StandardCreditsScheme();
}

Json PackagesManager::GetPackageById(std::string_view id) {
  for (auto* list : AllLists())
    for (const Json& package : *list)
      if (package["id"].AsText() == id) return package;
  return {};
}

Json PackagesManager::GetPackageBySubscriptionID(std::string_view kind, Ticket ticket) {
  std::string_view part = ticket == Ticket::Golden ? "golden_ticket" : "silver_ticket";
  auto& packages = GetPackages(kind);
  auto found = std::ranges::find_if(
      packages, [&](const Json& package) { return package["id"].AsText().find(part) != std::string::npos; });
  return App::Title().FilterSubscriptionDictionary(found == packages.end() ? Json() : *found);
}

float PackagesManager::GetPriceByIndex(std::string_view kind, size_t index) {
  return GetPackages(kind)[index]["sale_price"].AsFloat(1);
}

Decimal PackagesManager::GetCreditsAmountByIndex(std::string_view kind, size_t index) {
  auto& packages = GetPackages(kind);
  while (index + 1 < packages.size() && IsNonConsumable(packages[index]["id"].AsText())) index++;
  return packages[index][kind].AsDecimal();
}

PurchaseModel PackagesManager::GetOffer(const std::string& id) {
  PurchaseModel offer(GetPackageById(id)), usual = GetUsualPack(id);
  offer.internalId = id;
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
  for (auto* list : AllLists())
    for (Json package : *list)
      if (const Json& price = prices[package["id"].AsText()]; price.IsText()) package.Set("regular_price", price);
}

float PackagesManager::GetBestValuePackPrice(const std::vector<PurchaseModel>& packs) {
  float& best = Current().bestValuePrice;
  if (best > 0) return best;
  for (const PurchaseModel& pack : packs) best = std::max(best, pack.salePrice);
  return best;
}
