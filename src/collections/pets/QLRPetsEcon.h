#pragma once

// The pets' tuning values.
class QLRPetsEcon {
 public:
  static inline int feedCost = 1;  // food
  static inline int fedDurationHours = 4;
  static inline int potionsEarnedPerRequiredWord = 1;
  static inline int dailyBonusFoodAmount = 1;
  static inline int dailyBonusFoodTimerHours = 24;
};
