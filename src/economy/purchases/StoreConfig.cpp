/*
 * Links the game's own product ids with the platform's skus by searching a plain list. A miss
 * gives null or an empty text, which callers use to refuse a purchase or skip a price.
 */
#include "economy/purchases/StoreConfig.h"

#include <algorithm>

// The pointer leads into the products list, so it holds only while that list is unchanged. If an
// id occurs twice, the first entry wins.
const ProductDetails* StoreConfig::GetProductByInternalId(std::string_view id) const {
  auto found = std::ranges::find(products, id, &ProductDetails::internalId);
  return found == products.end() ? nullptr : &*found;
}

const ProductDetails* StoreConfig::GetProductBySku(std::string_view sku) const {
  auto found = std::ranges::find(products, sku, &ProductDetails::sku);
  return found == products.end() ? nullptr : &*found;
}

// The way back from a payment to the game's id, used when payments and prices arrive.
std::string StoreConfig::GetId(std::string_view sku) const {
  const ProductDetails* product = GetProductBySku(sku);
  return product ? product->internalId : "";
}

std::vector<std::string> StoreConfig::GetSkus() const {
  std::vector<std::string> skus;
  for (const ProductDetails& product : products) skus.push_back(product.sku);
  return skus;
}

void GameCurrencyTheme::Describe(Members<GameCurrencyTheme>& m) {
  m.field("mainCurrencyPrettyName", &GameCurrencyTheme::mainCurrencyPrettyName);
}

// These names are the keys of the configuration data, so they must match it.
void ProductDetails::Describe(Members<ProductDetails>& m) {
  m.field("internalId", &ProductDetails::internalId)
      .field("sku", &ProductDetails::sku)
      .field("productType", &ProductDetails::productType);
}

void StoreConfig::Describe(Members<StoreConfig>& m) {
  m.field("currencyTheme", &StoreConfig::currencyTheme)
      .field("mostPopularPackPrice", &StoreConfig::mostPopularPackPrice)
      .field("products", &StoreConfig::products);
}
