/*
 * Counts words towards a chest, draws and pays its rewards, and fuses collected rewards into
 * better ones. The state lives in GVWPlayer and is reached through WithChest, which starts a chest
 * if there is none. IncrementWord tells the listeners after counting; OpenChest draws by the
 * current kind, puts a new chest in its place and saves.
 */
#include "titles/grovewick/chest/GVWWordChestManager.h"

#include "core/RandomSet.h"
#include "engine/log/Log.h"
#include "engine/values/Random.h"

namespace Grovewick {
// The first chest of a new player is a small one.
GVWPlayer& GVWWordChestManager::WithChest() {
  GVWPlayer& player = GVWPlayer::Instance();
  // A requirement of zero counts as no chest: it would be ready at once, and Progress divides by
  // it.
  if (player.wordChestType == ChestType::None || player.wordChestWordsRequired == 0) {
    if (player.level > GVWGameEcon::wordChestUnlockLevel)
      BeginRandom();
    else
      Begin(ChestType::Bronze);
  }
  return player;
}

void GVWWordChestManager::Begin(ChestType type) {
  GVWPlayer& player = GVWPlayer::Instance();
  player.wordChestType = type;
  player.wordChestWordsRequired = GVWGameEcon::Kind(type).requiredWords;
  player.wordChestWordsCompleted = 0;
}

void GVWWordChestManager::BeginRandom() {
  RandomSet kinds;
  for (const ChestKind& kind : GVWGameEcon::chestKinds) kinds.Add(static_cast<int>(kind.type), kind.weight);
  Begin(static_cast<ChestType>(kinds.Roll()));
}

bool GVWWordChestManager::IsChestReady() { return IsFeatureUnlocked() && WordsLeft() == 0; }
const ChestKind& GVWWordChestManager::CurrentKind() { return GVWGameEcon::Kind(WithChest().wordChestType); }

int GVWWordChestManager::WordsLeft() {
  const GVWPlayer& player = WithChest();
  return std::max(0, player.wordChestWordsRequired - player.wordChestWordsCompleted);
}

float GVWWordChestManager::Progress() {
  return 1 - static_cast<float>(WordsLeft()) / static_cast<float>(WithChest().wordChestWordsRequired);
}

void GVWWordChestManager::IncrementWord() {
  if (!IsFeatureUnlocked()) return;
  WithChest().wordChestWordsCompleted++;
  onWordChestUpdated.Run();
}

std::vector<Reward> GVWWordChestManager::OpenChest() {
  if (!IsChestReady()) return {};
  GVWPlayer& player = GVWPlayer::Instance();
  std::vector<int> pool;
  // Each reward enters once, however many are held, and a draw takes nothing out of pool or
  // inventory, so one chest can bring the same reward twice.
  for (auto& [id, count] : player.chestRewardInventory)
    if (count > 0 && GVWGameEcon::FindReward(id)) pool.push_back(id);
  // Without a collection, reward 0 fills the chest. It must exist in the table, since the draw
  // dereferences what FindReward returns.
  if (pool.empty()) pool = {0};

  std::vector<Reward> drawn;
  int acorns = 0, coins = 0, factor = 0;
  for (int i = 0; i < CurrentKind().rewards; i++) {
    const int at = Random::Shared().Range(0, static_cast<int>(pool.size()));
    const Reward& reward = drawn.emplace_back(*GVWGameEcon::FindReward(pool[static_cast<size_t>(at)]));
    (reward.type == RewardType::Acorn ? acorns : reward.type == RewardType::Coin ? coins : factor) += reward.amount;
  }
  // Multipliers are summed and cover all drawn acorns: 10 and 5 acorns with x2 and x3 pay 15 * 5 =
  // 75. Without a multiplier the factor is 1.
  const int paid = acorns * std::max(1, factor);
  player.StarsLevelBalance() += paid;
  // Must follow the draw, because the loop asks CurrentKind on each turn.
  BeginRandom();
  if (coins > 0) player.AddCredits(coins, "Forest Chest");
  Player::TrackNonCoinReward("Forest Chest", {}, "Golden Currency", std::to_string(paid),
                             Json::Object({{"Forest Chest Multiplier Bonus", std::to_string(paid - acorns)}}));
  player.SaveState();
  return drawn;
}

void GVWWordChestManager::AddRewardToPlayerChestRewards(int rewardId, int quantity) {
  const Reward* reward = GVWGameEcon::FindReward(rewardId);
  if (!reward)
    return Log::Error("Error finding reference data for Reward Id '" + std::to_string(rewardId) + "' (fuse item).");
  int& count = GVWPlayer::Instance().chestRewardInventory[rewardId];
  count += quantity;
  if (reward->transformToId < 0 || count < GVWGameEcon::rewardFuseCount) return;
  // Were the fuse count 3, then 7 would give two of the better reward and leave 1. A remainder of
  // 0 stays in the map, which still marks the reward as known.
  const int fused = count / GVWGameEcon::rewardFuseCount;
  count %= GVWGameEcon::rewardFuseCount;
  AddRewardToPlayerChestRewards(reward->transformToId, fused);
}

void GVWWordChestManager::HackSetWordsLeft(int words) {
  GVWPlayer& player = WithChest();
  player.wordChestWordsCompleted = player.wordChestWordsRequired - words;
  player.SaveState();
  onWordChestUpdated.Run();
}
}  // namespace Grovewick
