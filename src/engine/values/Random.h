#pragma once

#include <cstdint>
#include <utility>

#include "engine/values/Geometry.h"

// Chance. A generator made from a seed gives the same sequence on every machine; one made without takes its seed
// from the clock, unless a test has set one for all of these.
class Random {
 public:
  Random();
  explicit Random(uint64_t seed) : state(seed) {}
  static Random& Shared();
  // The shared generator and all others without a seed of their own begin anew from this one.
  static void SetSeed(uint64_t seed);

  int Next();                         // 0 or more and below 2147483647
  int Range(int from, int to);        // without `to`; an empty range gives `from`
  float Range(float from, float to);  // both ends included
  float Fraction();                   // 0 to 1, both included
  Vec3 InSphere();                    // within a distance of 1 around the origin

  template <typename List>
  void Shuffle(List& list) {
    for (int left = static_cast<int>(list.size()); left > 1; left--) {
      std::swap(list[static_cast<size_t>(Range(0, left))], list[static_cast<size_t>(left - 1)]);
    }
  }

 private:
  uint64_t Bits();

  uint64_t state;
  int round = 0;  // of SetSeed that `state` comes from; 0 for a seed of its own
};
