#include "core/config/StoreConfig.h"

#include <algorithm>

const ProductDetails* StoreConfig::GetProductByInternalId(std::string_view id) const {
  auto found = std::ranges::find(products, id, &ProductDetails::internalId);
  return found == products.end() ? nullptr : &*found;
}

const ProductDetails* StoreConfig::GetProductBySku(std::string_view sku) const {
  auto found = std::ranges::find(products, sku, &ProductDetails::sku);
  return found == products.end() ? nullptr : &*found;
}

std::string StoreConfig::GetId(std::string_view sku) const {
  const ProductDetails* product = GetProductBySku(sku);
  return product ? product->internalId : "";
}

std::vector<std::string> StoreConfig::GetSkus() const {
  std::vector<std::string> skus;
  for (const ProductDetails& product : products) skus.push_back(product.sku);
  return skus;
}

void StoreConfig::SetPackages(Json lists) {
  packages = std::move(lists);
  products.clear();
  for (auto& [kind, list] : packages.Members())
    for (const Json& package : list.Items()) {
      ProductDetails product{package["id"].AsText(), package["sku"].AsText()};
      Field<ProductType>::Read(package["type"], product.productType, {});
      products.push_back(std::move(product));
    }
}

void GameCurrencyTheme::Describe(Members<GameCurrencyTheme>& m) {
  m.field("mainCurrencyPrettyName", &GameCurrencyTheme::mainCurrencyPrettyName);
}

void StoreConfig::Describe(Members<StoreConfig>& m) {
  m.field("currencyTheme", &StoreConfig::currencyTheme)
      .field("mostPopularPackPrice", &StoreConfig::mostPopularPackPrice)
      .computed("packages", &StoreConfig::Packages, &StoreConfig::SetPackages);
}
