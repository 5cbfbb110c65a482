#include "events/games/SlotMachineEconomy.h"

#include <array>
#include <numeric>

#include "engine/log/Log.h"
#include "engine/values/Random.h"

namespace {
using Weights = std::array<float, 18>;

constexpr std::array<int, 18> values = {10,  20,  30,  40,  50,  60,  70,  80,  90,
                                        100, 200, 300, 400, 500, 600, 700, 800, 900};
constexpr size_t fullHundreds = 9;  // from this row on; those below get a random last digit

constexpr Weights coinChance = {0.5f,  1.25f,  3.75f,   6.25f,   10.625f, 12.5f,   7.5f,   5,       2.5f,
                                0.05f, 0.025f, 0.0125f, 0.0075f, 0.007f,  0.0065f, 0.006f, 0.0055f, 0.005f};
constexpr Weights starChance = {0.25f, 0.5f, 1.75f, 3.75f, 7.5f,  8.5f, 9.5f,  8.5f, 7.5f,
                                0.45f, 0.4f, 0.35f, 0.3f,  0.25f, 0.2f, 0.15f, 0.1f, 0.05f};

float Total(const Weights& weights) { return std::accumulate(weights.begin(), weights.end(), 0.f); }

int Draw(const Weights& weights) {
  float left = Random::Shared().Range(0.f, Total(weights));
  size_t row = 0;
  while (row + 1 < weights.size() && left > weights[row]) left -= weights[row++];
  return values[row] + (row < fullHundreds ? Random::Shared().Range(0, 10) : 0);
}
}  // namespace

// With pets around pears are won half as often, which changes nothing in how many they are; potions come like them.
int SlotMachineEconomy::GetCoinReward() { return Draw(coinChance); }
int SlotMachineEconomy::GetStarReward() { return Draw(starChance); }
int SlotMachineEconomy::GetPotionReward() { return Draw(starChance); }

void SlotMachineEconomy::CheckEconomy() {
  Log::Info("total coin chance: " + std::to_string(Total(coinChance)));
  Log::Info("total star chance: " + std::to_string(Total(starChance)));
}
