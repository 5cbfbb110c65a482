#pragma once

#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "ui/windows/WGWindow.h"

// A game of luck that somebody has won: its window pays a prize. That is the player's before anything moves.
class BonusGameWindow : public WGWindow {
 public:
  enum class AwardType { None, Coin, GoldenCurrency, PetPotion, PetFood };

  std::string trackEventSource;  // what it was won for, for analytics
  Action OnRewarded;             // the prize is the player's
  void SetOnClose(Action action);

  // Developers may choose the kind of prize; on other devices it stays with chance.
  enum class Game { Wheel, SlotMachine };
  static AwardType ForcedAwardType(Game game);
  static void ForceAwardType(Game game, AwardType type);

  static void Describe(Members<BonusGameWindow>& m);

 protected:
  void Created() override;
  void Enabled() override;
  void Disabled() override;
  void Grant(AwardType type, int amount, const std::string& game);
  void ShowCollected();  // lets the prize fly to its counter, and closes

 private:
  void PressButton();

  Ref<CurrencyCollectAnimationInstantiator> coinsAnim, goldenCurrencyAnim, petPotionAnim, petFoodAnim;
  AwardType won = AwardType::None;
  int wonAmount = 0;
};
