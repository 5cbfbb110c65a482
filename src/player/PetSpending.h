#pragma once

#include <string>

// What feeding a pet took.
struct FoodSpent {
  std::string pet;
  int amountSpent = 0;
  int previousFood = 0, currentFood = 0;
};

// What a pet was given to grow.
struct PotionsSpent {
  std::string pet;
  int actualPayment = 0;
  bool leveledUp = false;
  int amountLackingToLevelUp = 0;
};
