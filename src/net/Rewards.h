#pragma once  // answered by economy/Rewards.cpp, as that knows the goods

#include <string>
#include <string_view>

#include "core/Hook.h"

class Decimal;
struct PurchaseModel;

// Golden pears have come with a purchase.
struct PearsBought : Hook<PearsBought, int> {
  using Hook::Hook;
};

namespace Rewards {
// Gives the player some of a kind of Goods; other kinds change nothing. The source is for the analytics.
void RewardPlayer(std::string_view kind, const Decimal& amount, const std::string& source);
void RewardPlayerPurchase(const PurchaseModel& purchase);
}  // namespace Rewards
