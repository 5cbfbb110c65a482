#pragma once

#include "economy/GameEcon.h"
#include "ui/Localization.h"

namespace Grovewick {
enum class RewardType { None, Acorn, Coin, AcornMultiplier };
enum class ChestType { None, Bronze, Silver, Gold };
inline auto Names(ChestType) {
  return std::to_array<std::pair<std::string_view, ChestType>>({{"None", ChestType::None},
                                                                {"Bronze", ChestType::Bronze},
                                                                {"Silver", ChestType::Silver},
                                                                {"Gold", ChestType::Gold}});
}

// What a word chest may hold. Five of a kind fuse into one of a better kind, where there is one.
struct Reward {
  int id;
  RewardType type;
  int amount;
  int transformToId;  // -1 for none
};

struct Forest {
  int level;  // from 1
  Phrase name;
  int initialCost, costIncrease, stages;

  // In acorns. The first forest stays cheap.
  int GetGrowthCost(int stage) const {
    int cost = initialCost + stage * costIncrease;
    return level == 1 ? std::min(cost, 5) : cost;
  }
  std::string Title() const { return std::to_string(level) + ". " + name.Localized(); }
  std::string Picture(const std::string& kind) const {  // such as "emblems"
    return "grovewick/" + kind + (level < 10 ? "/0" : "/") + std::to_string(level);
  }
};

// Waits in a forest when it opens.
struct ForestChest {
  int forestLevel;
  int coins, acorns;
  std::vector<int> newRewardTypes;
};

// What a word chest of a kind asks for and gives.
struct ChestKind {
  ChestType type;
  int weight;  // of 100
  int requiredWords, rewards;
};

// The tables by which acorns come and go. They are fixed; the server tunes what the main title has.
class GVWGameEcon : public GameEcon {
 public:
  static constexpr int wordChestUnlockLevel = 5, wordStreakUnlockLevel = 7, rewardFuseCount = 5;
  static constexpr ChestKind chestKinds[] = {
      {ChestType::Bronze, 50, 15, 3}, {ChestType::Silver, 30, 20, 5}, {ChestType::Gold, 20, 25, 7}};
  static const ChestKind& Kind(ChestType type);
  static const std::map<int, int> initialInventory;  // how many of each reward
  static const std::vector<Reward> rewards;
  static const Reward* FindReward(int id);  // or none
  static const std::vector<Forest> forests;
  static int LastForest() { return static_cast<int>(forests.size()) - 1; }
  static const std::vector<ForestChest> forestChests;
};
}  // namespace Grovewick
