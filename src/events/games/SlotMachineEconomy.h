#pragma once

// How much the slot machine pays of each currency.
class SlotMachineEconomy {
 public:
  static int GetCoinReward();
  static int GetStarReward();  // golden pears
  static int GetPotionReward();
  static void CheckEconomy();  // tells the log what the weights add up to
};
