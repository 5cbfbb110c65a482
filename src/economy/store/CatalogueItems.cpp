// What is always on offer.

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/store/StoreEntry.h"
#include "economy/store/WGStoreController.h"

// The test for an empty list must stay, since pop_back on an empty vector is undefined.
static const StoreEntry coins(StoreBlock::Coins, "ui/store/coins", [] {
  auto packs = WGStoreController::RetrievePurchasePacks();
  if (!App::Title().StoreSellsLastCoinPack() && !packs.empty()) packs.pop_back();
  return packs;
});

// While gems are locked the list is empty, so the store makes no items from this entry.
static const StoreEntry gems(StoreBlock::Gems, "ui/store/gems", [] {
  return App::Title().GemsUnlocked() ? WGStoreController::RetrieveGemPurchasePacks() : std::vector<PurchaseModel>();
});
