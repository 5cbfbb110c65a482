#pragma once

// What the store offers, with its amounts and prices.
class PackageDefinitions {
 public:
  virtual ~PackageDefinitions() = default;
};
