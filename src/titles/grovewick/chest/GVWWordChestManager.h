#pragma once

#include "titles/grovewick/GVWPlayer.h"

namespace Grovewick {
// The chest that fills with the words of levels. Whoever calls saves the player, but for opening, which saves itself.
class GVWWordChestManager {
 public:
  static inline CallbackList<> onWordChestUpdated;  // a word was counted

  static bool IsFeatureUnlocked() { return App::Player().level >= GVWGameEcon::wordChestUnlockLevel; }
  static bool IsChestReady();
  static const ChestKind& CurrentKind();
  static int WordsLeft();
  static float Progress();  // 0 to 1

  static void IncrementWord();
  // Coins are paid at once, acorns with the others of the level. Empty while there is nothing to open.
  static std::vector<Reward> OpenChest();
  static void AddRewardToPlayerChestRewards(int rewardId, int quantity);
  static void HackSetWordsLeft(int words);

 private:
  static GVWPlayer& WithChest();
  static void Begin(ChestType type);
  static void BeginRandom();
};
}  // namespace Grovewick
