/*
 * Grants rewards through the Goods table: a single one by its kind, where an unknown kind gives
 * nothing, or everything a purchase holds.
 */
#include "net/Rewards.h"

#include "economy/Goods.h"
#include "economy/purchases/PurchaseModel.h"

void Rewards::RewardPlayer(std::string_view kind, const Decimal& amount, const std::string& source) {
  if (const Goods* goods = Goods::Find(kind)) goods->grant(amount, source);
}

void Rewards::RewardPlayerPurchase(const PurchaseModel& purchase) {
  for (const Goods& goods : Goods::All())
    if (Decimal amount = purchase.Reward(goods.kind); amount > 0)
      goods.grant(amount, goods.kind == "credits" ? "PurchasesHandler" : "");
  if (purchase.GoldenCurrency() > 0) PearsBought::Run(static_cast<int>(purchase.GoldenCurrency()));
}
