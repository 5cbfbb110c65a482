#pragma once

// Packs of levels around one subject.
class CategoryPacksManager {
 public:
  static bool IsPlaying() { return false; }
  static int PackNewlyPurchased() { return 0; }
};
