#pragma once

// Rewarded videos in a minigame.
class MinigamesAdsController {
 public:
  static MinigamesAdsController* Instance() { return nullptr; }
};
