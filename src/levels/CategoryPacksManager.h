#pragma once

// Packs of levels around one subject.
class CategoryPacksManager {
 public:
  static bool IsPlaying() { return false; }
  static int PackNewlyPurchased() { return 0; }

  // Of the pack in play.
  static bool IsChapterCompleted() { return false; }
  static bool IsPackNewlyCompleted() { return false; }
  static bool IsPackCompleted() { return false; }
};
