#pragma once

#include "engine/values/Random.h"

// One entry by chance, of a list that has some.
template <class List>
auto& AnyOf(List& list, Random& chance = Random::Shared()) {
  return list[static_cast<size_t>(chance.Range(0, static_cast<int>(list.size())))];
}

// The same, which then leaves the list.
template <class List>
auto TakeAnyOf(List& list) {
  auto taken = list.begin() + Random::Shared().Range(0, static_cast<int>(list.size()));
  auto entry = std::move(*taken);
  list.erase(taken);
  return entry;
}
