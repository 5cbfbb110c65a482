#pragma once

#include <cstdint>
#include <vector>

#include "engine/values/OrderedMap.h"

// A bag of items with weights: a roll draws one by its weight, and it stays out until the bag is reset.
class RandomSet {
 public:
  bool replacement = false;  // drawn items stay in the bag

  // Throws std::invalid_argument when the item is in the bag already, as do Use, Replace and Reset where an item
  // was added again after it had been drawn.
  void Add(int item, int weight);
  void AddIntRange(int lowest, int highest);  // both included, weight 1

  int Roll(bool unweighted = false);  // 0 when the bag is empty
  void Use(int item);                 // takes it out as if drawn
  void Replace(int item);             // puts a drawn one back
  void Reset();                       // puts all drawn ones back
  void Clear();

  int Count() const { return static_cast<int>(available.items.Count()); }
  int RemainingCount() const { return Count(); }
  int GetWeight(int item) const;  // 0 once drawn
  // Resets the bag and draws that many items, or fewer when it runs empty.
  std::vector<int> Stream(int count);
  void PrintBuckets() const;

  // An even draw, both ends included; the list gives them as its first and last entry.
  static int SingleInRange(int lowest, int highest);
  static int SingleInRange(const std::vector<int>& range);

 private:
  struct Bucket {
    OrderedMap<int, int> items;
    int64_t total = 0;

    void Add(int item, int weight);
    void MoveTo(Bucket& other, int item);
  };

  Bucket available, used;
};
