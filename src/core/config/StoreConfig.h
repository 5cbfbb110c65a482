#pragma once

#include "engine/objects/ClassInfo.h"

// What the title calls its money.
struct GameCurrencyTheme {
  std::string mainCurrencyPrettyName = "Credits";  // the key of its text

  static void Describe(Members<GameCurrencyTheme>& m);
};

// How the platform's store knows a package.
enum class ProductType { Consumable, NonConsumable, Subscription };
inline constexpr std::pair<std::string_view, ProductType> productTypeNames[] = {
    {"Consumable", ProductType::Consumable},
    {"NonConsumable", ProductType::NonConsumable},
    {"Subscription", ProductType::Subscription}};
constexpr auto& Names(ProductType) { return productTypeNames; }
struct ProductDetails {
  std::string internalId, sku;
  ProductType productType = ProductType::Consumable;
};

// The title's catalogue: lists of packages by the kind of goods that they are about.
struct StoreConfig {
  GameCurrencyTheme currencyTheme;
  float mostPopularPackPrice = 19.99f;
  const std::vector<ProductDetails>& Products() const { return products; }
  const Json& Packages() const { return packages; }
  void SetPackages(Json lists);

  // None when it is not for sale.
  const ProductDetails* GetProductByInternalId(std::string_view id) const;
  const ProductDetails* GetProductBySku(std::string_view sku) const;
  std::string GetId(std::string_view sku) const;
  std::vector<std::string> GetSkus() const;

  static void Describe(Members<StoreConfig>& m);

 private:
  Json packages;
  std::vector<ProductDetails> products;
};
