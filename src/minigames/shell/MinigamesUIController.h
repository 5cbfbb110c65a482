#pragma once

#include "economy/purchases/TrackerPurchasePoints.h"
#include "engine/objects/Callback.h"

// The windows between a minigame's puzzles, and its way to the store.
class MinigamesUIController {
 public:
  static void ShowPause();
  static void ShowCheckpoint();
  static void ShowRankup();
  static void ShowContinue();
  static void ShowGameOver();
  static void ShowLoadError(const std::string& reason = {});  // there is nothing to play, so it leads home
  static void ShowStore(TrackerPurchasePoints point, Action afterwards = {});
};
