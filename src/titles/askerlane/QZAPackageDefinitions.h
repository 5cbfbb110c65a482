#pragma once

#include "economy/purchases/PackageDefinitions.h"

// What the quiz sells. Gems matter most here, so they come by the hundred.
class QZAPackageDefinitions : public PackageDefinitions {
 public:
  QZAPackageDefinitions();

  const std::vector<Json>& StandardCreditsScheme() const override { return credits; }
  const std::vector<Json>& GemsPackages() const override { return gems; }
  const std::vector<Json>& SpecialPackages() const override { return special; }

 private:
  std::vector<Json> credits, gems, special;
};
