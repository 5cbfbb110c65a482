/*
 * Turns a 64-bit counter into random numbers: Bits moves the state on by a fixed step and mixes
 * it, and the other draws are built on Bits. Generators without a seed of their own compare rounds
 * there, so a SetSeed reaches them at their next draw.
 */
#include "engine/values/Random.h"

#include <atomic>
#include <chrono>
#include <cmath>
#include <limits>

namespace {
constexpr uint64_t step = 0x9E3779B97F4A7C15;
std::atomic<uint64_t> nextSeed = static_cast<uint64_t>(std::chrono::system_clock::now().time_since_epoch().count());
std::atomic<int> currentRound = 1;

// Spreads neighbouring numbers over all 64 bits (the finaliser of SplitMix64).
uint64_t Mix(uint64_t bits) {
  bits = (bits ^ bits >> 30) * 0xBF58476D1CE4E5B9;
  bits = (bits ^ bits >> 27) * 0x94D049BB133111EB;
  return bits ^ bits >> 31;
}
}  // namespace

Random::Random() : state(Mix(nextSeed++)), round(currentRound) {}

Random& Random::Shared() {
  static Random shared;
  return shared;
}

void Random::SetSeed(uint64_t seed) {
  nextSeed = seed;
  currentRound++;
  Shared() = Random();
}

uint64_t Random::Bits() {
  if (round && round != currentRound) *this = Random();
  return Mix(state += step);
}

int Random::Next() { return Range(0, std::numeric_limits<int>::max()); }

int Random::Range(int from, int to) {
  if (to <= from) return from;
  auto width = static_cast<uint64_t>(int64_t{to} - from);
  // The upper half of the 128-bit product scales the bits to 0 up to width - 1 without a division:
  // for a width of 6, bits of 2^63 give 3.
  auto offset = static_cast<uint64_t>(static_cast<unsigned __int128>(Bits()) * width >> 64);
  return static_cast<int>(from + static_cast<int64_t>(offset));
}

float Random::Fraction() {
  constexpr uint64_t most = (1 << 24) - 1;  // all a float can tell apart
  return static_cast<float>(Bits() & most) / static_cast<float>(most);
}

float Random::Range(float from, float to) { return std::lerp(from, to, Fraction()); }

Vec3 Random::InSphere() {
  Vec3 point;
  // Points outside the sphere are drawn again, which keeps the rest spread evenly through it.
  do {
    point.x = Range(-1.0f, 1.0f), point.y = Range(-1.0f, 1.0f), point.z = Range(-1.0f, 1.0f);
  } while (point.Length() > 1);
  return point;
}
