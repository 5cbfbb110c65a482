/*
 * Draws items by weight from one bucket and moves them to a second, from which they can be put
 * back. Each bucket keeps the sum of its weights, so a roll knows its range without adding them
 * up. All bags share one random generator.
 */
#include "core/RandomSet.h"

#include <stdexcept>

#include "engine/log/Log.h"
#include "engine/values/Random.h"

namespace {
Random& Generator() {
  static Random generator;
  return generator;
}
}  // namespace

void RandomSet::Bucket::Add(int item, int weight) {
  if (items.Has(item)) throw std::invalid_argument("item " + std::to_string(item) + " is in the bag already");
  items[item] = weight;
  total += weight;
}

void RandomSet::Bucket::MoveTo(Bucket& other, int item) {
  const int* weight = items.Find(item);
  if (!weight) return;
  // Added there first: if that throws for a duplicate, this bucket is still unchanged. The weight
  // points into this map, so the removal comes last.
  other.Add(item, *weight);
  total -= *weight;
  items.Remove(item);
}

void RandomSet::Add(int item, int weight) { available.Add(item, weight); }

void RandomSet::AddIntRange(int lowest, int highest) {
  // The counter is wider than int, or a highest of INT32_MAX would overflow it.
  for (int64_t i = lowest; i <= highest; i++) Add(static_cast<int>(i), 1);
}

int RandomSet::Roll(bool unweighted) {
  int64_t bound = unweighted ? Count() : available.total;
  int rest = Generator().Range(0, static_cast<int>(std::min<int64_t>(bound, INT32_MAX)));
  for (auto& [item, weight] : available.items) {
    // With weights 2, 3 and 5 a rest of 4 falls to 2 and then to -1, so the second item is drawn.
    rest -= unweighted ? 1 : weight;
    if (rest >= 0) continue;
    // Copied, because Use removes the entry that "item" refers to.
    int result = item;
    if (!replacement) Use(result);
    return result;
  }
  return 0;
}

void RandomSet::Use(int item) { available.MoveTo(used, item); }

void RandomSet::Replace(int item) { used.MoveTo(available, item); }

void RandomSet::Reset() {
  while (used.items.Count()) Replace((*used.items.begin()).first);
}

void RandomSet::Clear() { available = used = {}; }

int RandomSet::GetWeight(int item) const {
  const int* weight = available.items.Find(item);
  return weight ? *weight : 0;
}

std::vector<int> RandomSet::Stream(int count) {
  Reset();
  std::vector<int> drawn;
  while (static_cast<int>(drawn.size()) < count && Count()) drawn.push_back(Roll());
  return drawn;
}

void RandomSet::PrintBuckets() const {
  for (auto [name, bucket] : {std::pair("avail( ", &available), std::pair("used( ", &used)}) {
    std::string line = name;
    for (auto& [item, weight] : bucket->items) line += std::to_string(item) + ", ";
    Log::Info(line + ")");
  }
}

int RandomSet::SingleInRange(int lowest, int highest) {
  // The upper bound of Range is left out, hence the 1: from 5 to 8 it adds 0 to 3.
  return highest <= lowest ? lowest : lowest + Generator().Range(0, highest - lowest + 1);
}

int RandomSet::SingleInRange(const std::vector<int>& range) { return SingleInRange(range.at(0), range.back()); }
