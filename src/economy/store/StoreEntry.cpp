/*
 * Collects the entries that static objects in many files register, and keeps them sorted by block
 * and place.
 */
#include "economy/store/StoreEntry.h"

#include <algorithm>

namespace {
// The list is made on the first call, so it exists for whichever file registers first; the order
// in which files set up their statics is not fixed.
std::vector<StoreEntry>& Entries() {
  static std::vector<StoreEntry> all;  // filled while static objects are made
  return all;
}

void Add(const StoreEntry& entry) {
  auto place = [](const StoreEntry& one) { return std::pair(one.block, one.place); };
  auto& all = Entries();
  // Among entries of the same block and place a new one goes behind the others.
  all.insert(std::ranges::upper_bound(all, place(entry), {}, place), entry);
}
}  // namespace

StoreEntry::StoreEntry(StoreBlock storeBlock, StorePlace storePlace, std::string item)
    : block(storeBlock), place(storePlace), path(std::move(item)) {
  Add(*this);
}

StoreEntry::StoreEntry(StoreBlock storeBlock, std::string folder, Packs catalogue)
    : block(storeBlock), place(StorePlace::FirstPack), path(std::move(folder)), packs(catalogue) {
  // The list stores a copy, so changing the place afterwards affects only the second one. Entries
  // with StorePlace::Tickets fit between the two.
  Add(*this);
  place = StorePlace::Packs;
  Add(*this);
}

const std::vector<StoreEntry>& StoreEntry::All() { return Entries(); }

REGISTER(StoreItem, Component);
