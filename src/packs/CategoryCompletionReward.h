#pragma once

#include "engine/storage/Stored.h"

// What a player wins who has completed so many packs. Each prize takes a pack more than the one before.
struct CategoryCompletionReward {
  const char* bundleId;
  int coins = 0, goldenCurrency = 0;
  const char* bonusGame = nullptr;  // the window in which the prize is played for

  static int CurrentPacks();  // completed towards the next prize
  static int TargetPacks();

  // Counts the pack that waits for it. A prize that this wins, if any, is the player's at once.
  static const CategoryCompletionReward* ResolveNewlyCompletedPack();

  // A game stays won until it has paid its prize, whatever becomes of its window.
  static bool HasWonGame();
  static void PlayWonGame();
  std::string BonusGameName() const;
};
