#include "net/Rewards.h"

#include "core/app/App.h"
#include "economy/purchases/PurchaseModel.h"
#include "player/Player.h"

void Rewards::RewardPlayer(std::string_view kind, const Decimal& amount, const std::string& source) {
  Player& player = App::Player();
  int whole = static_cast<int>(amount);
  if (kind == "credits") player.AddCredits(amount, source);
  if (kind == "golden_currency") player.AddStars(whole);
  if (kind == "gems") player.AddGems(whole, source);
  if (kind == "pets_food") player.AddPetsFood(whole, source);
  if (kind == "pets_potions") player.AddPetsPotions(whole, source);
}

void Rewards::RewardPlayerPurchase(const PurchaseModel& purchase) {
  for (const char* kind : {"credits", "golden_currency", "gems", "pets_food", "pets_potions"})
    if (Decimal amount = purchase.Reward(kind); amount > 0)
      RewardPlayer(kind, amount, std::string_view(kind) == "credits" ? "PurchasesHandler" : "");
  if (purchase.GoldenCurrency() > 0) PearsBought::Run(static_cast<int>(purchase.GoldenCurrency()));
}
