#pragma once

// Asks players for a rating.
class WGReviewManager {
 public:
  static bool CheckAvailable() { return false; }  // it is time to ask
  static inline int reviewFiveStarDelay = 16;     // days after a good one
};
