#pragma once

#include <string>
#include <vector>

#include "economy/purchases/PurchaseModel.h"
#include "engine/objects/Component.h"

class IStoreUI;

// What the store offers is in blocks, from top to bottom in this order.
enum class StoreBlock { Bundles, Coins, Food, Potions, Gems, Lives, Tickets };

// Places within a block: tickets stand behind the first pack.
enum class StorePlace { Offers, FirstPack, Tickets, Packs };

// Something that stands in the store, as an entry in its feature's own file. Its template has a StoreItem on top:
//   static const StoreEntry starter(StoreBlock::Coins, StorePlace::Offers, "ui/offers/StarterPackItem");
struct StoreEntry {
  StoreEntry(StoreBlock block, StorePlace place, std::string item);

  // Packs of the catalogue. The folder has a template for each rank, the smallest first: when there are fewer packs,
  // the first templates stay unused, but for a pack that is bought for good, which always takes the very first.
  using Packs = std::vector<PurchaseModel> (*)();
  StoreEntry(StoreBlock block, std::string folder, Packs packs);

  StoreBlock block;
  StorePlace place;
  std::string path;
  Packs packs = nullptr;

  static const std::vector<StoreEntry>& All();  // as they stand in the store
};

// Fills its object with what is on offer now. It is asked when the store opens, after each purchase and on a tap that
// buys it.
class StoreItem : public Component {
 public:
  virtual bool Refresh(IStoreUI& store) = 0;  // false while there is nothing to offer
};
