#pragma once

// Asks players for a rating.
class WGReviewManager {
 public:
  static inline int reviewFiveStarDelay = 16;  // days after a good one
};
