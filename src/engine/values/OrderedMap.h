/*
 * Keeps entries in a std::map under a rising number and, in a hash table, the number that belongs
 * to each key. Lookups go from key to number to entry, while iteration goes through the entries
 * alone, in the order of their numbers. Both containers have to change together, because Find and
 * operator[] call at() on the entry and would throw where only the number is left.
 */
#pragma once

#include <cstddef>
#include <map>
#include <unordered_map>
#include <utility>

// A map that is walked in the order in which its keys were put in.
template <typename Key, typename Value>
class OrderedMap {
  using Entries = std::map<size_t, std::pair<const Key, Value>>;  // by the order of their coming

  template <typename Position>
  struct Iterator {
    Position position;
    auto& operator*() const { return position->second; }
    auto* operator->() const { return &position->second; }
    Iterator& operator++() { return ++position, *this; }
    bool operator==(const Iterator&) const = default;
  };

 public:
  size_t Count() const { return entries.size(); }
  bool Has(const Key& key) const { return places.contains(key); }

  Value* Find(const Key& key) {
    auto place = places.find(key);
    return place == places.end() ? nullptr : &entries.at(place->second).second;
  }
  const Value* Find(const Key& key) const { return const_cast<OrderedMap*>(this)->Find(key); }

  // Puts a new key in at the end.
  Value& operator[](const Key& key) {
    auto [place, added] = places.try_emplace(key, next);
    // The number only rises, so a key that is removed and put in again moves to the end, while
    // writing to a present key keeps its place.
    if (added) entries.emplace_hint(entries.end(), next++, std::pair<const Key, Value>(key, Value()));
    return entries.at(place->second).second;
  }

  bool Remove(const Key& key) {
    auto place = places.find(key);
    if (place == places.end()) return false;
    entries.erase(place->second);
    places.erase(place);
    return true;
  }
  void Clear() { *this = {}; }

  auto begin() { return Iterator<typename Entries::iterator>{entries.begin()}; }
  auto end() { return Iterator<typename Entries::iterator>{entries.end()}; }
  auto begin() const { return Iterator<typename Entries::const_iterator>{entries.begin()}; }
  auto end() const { return Iterator<typename Entries::const_iterator>{entries.end()}; }

 private:
  Entries entries;
  std::unordered_map<Key, size_t> places;
  size_t next = 0;
};
