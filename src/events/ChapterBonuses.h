#pragma once

#include <optional>

#include "engine/values/Decimal.h"

// What an event offers on top of the reward for a chapter.
struct ChapterOffer {
  Decimal amount;
  bool paid = false;  // this player gets it
};

// The events that do so. Each tells its offer while it runs, and what is due to this player, which may be 0.
class VIPPartyEventHandler {
 public:
  static std::optional<ChapterOffer> Offer() { return {}; }
  static Decimal ChapterBonus() { return 0; }
};
class GoldenGarlandHandler {
 public:
  static std::optional<ChapterOffer> Offer() { return {}; }
  static Decimal ChapterBonus() { return 0; }
};
