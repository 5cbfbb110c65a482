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

  static void Describe(Members<ProductDetails>& m);
};

// What the store sells, and under which names.
struct StoreConfig {
  GameCurrencyTheme currencyTheme;
  float mostPopularPackPrice = 19.99f;
  std::vector<ProductDetails> products;

  // None when it is not for sale.
  const ProductDetails* GetProductByInternalId(std::string_view id) const;
  const ProductDetails* GetProductBySku(std::string_view sku) const;
  std::string GetId(std::string_view sku) const;
  std::vector<std::string> GetSkus() const;

  static void Describe(Members<StoreConfig>& m);
};
