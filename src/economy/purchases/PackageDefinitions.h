#pragma once

#include <vector>

#include "engine/values/Json.h"

// All that the title sells, with amounts and prices in dollars. A title that sells something else derives from it.
// Coins are counted in the units that PackagesManager turns into the title's own.
class PackageDefinitions {
 public:
  PackageDefinitions();
  virtual ~PackageDefinitions() = default;

  virtual const std::vector<Json>& StandardCreditsScheme() const { return credits; }
  virtual const std::vector<Json>& GemsPackages() const { return gems; }
  virtual const std::vector<Json>& PetsFoodPackages() const { return petsFood; }
  virtual const std::vector<Json>& PetsPotionsPackages() const { return petsPotions; }
  virtual const std::vector<Json>& BundlesPackages() const { return bundles; }
  virtual const std::vector<Json>& SpecialPackages() const { return special; }

 private:
  std::vector<Json> credits, gems, petsFood, petsPotions, bundles, special;
};
