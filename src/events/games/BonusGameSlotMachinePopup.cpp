/*
 * Runs the one spin of a slot machine, with a single button that first spins and then collects. A
 * spin draws a kind and an amount, grants them through BonusGameWindow, and only then sends three
 * reels to a result that is already fixed. When the type reel stops, the button comes back, and
 * its next press shows the prize being collected. hasPrize tells the two presses apart.
 */
#include "collections/pets/QLRPetsManager.h"
#include "engine/values/Random.h"
#include "events/games/BonusGameWindow.h"
#include "events/games/SlotMachineEconomy.h"
#include "events/games/SlotMachineReel.h"
#include "ui/Localization.h"

// Two reels with a number, and one that tells what of.
class BonusGameSlotMachinePopup : public BonusGameWindow {
 public:
  static void Describe(Members<BonusGameSlotMachinePopup>& m);

 private:
  void Enabled() override;
  void OnButtonPressed() { hasPrize ? OnCollectPressed() : OnSpinPressed(); }
  void OnSpinPressed();
  void OnCollectPressed();
  AwardType DrawType() const;
  Routine SpinReels(AwardType type, int amount);
  void OnStopped();

  Ref<Button> mainButton;
  Ref<Text> mainButtonText;
  Ref<SlotMachineReel> amountReel1, amountReel2;
  Ref<SlotMachineReel> nonPotionTypeReel, potionTypeReel, typeReel;  // the last is one of the other two
  bool isPetsFeatureUnlocked = false, hasPrize = false;
};

void BonusGameSlotMachinePopup::Enabled() {
  BonusGameWindow::Enabled();
  isPetsFeatureUnlocked = QLRPetsManager::IsFeatureUnlocked();
  potionTypeReel->object->SetActive(isPetsFeatureUnlocked);
  nonPotionTypeReel->object->SetActive(!isPetsFeatureUnlocked);
  // DrawType gives potions only with pets unlocked, so the reel without potions is never asked for
  // their symbol.
  typeReel = isPetsFeatureUnlocked ? potionTypeReel : nonPotionTypeReel;
  mainButtonText->text = Localization::Localize("spin_upper", "SPIN");
}

BonusGameWindow::AwardType BonusGameSlotMachinePopup::DrawType() const {
  AwardType forced = ForcedAwardType(Game::SlotMachine);
  if (forced == AwardType::Coin || forced == AwardType::GoldenCurrency ||
      (forced == AwardType::PetPotion && isPetsFeatureUnlocked))
    return forced;
  // Of 100 numbers, 0 to 49 give coins, 50 to 74 pears, and 75 to 99 potions, or pears as well
  // while pets are locked.
  int chance = Random::Shared().Range(0, 100);
  if (chance < 50) return AwardType::Coin;
  return chance < 75 || !isPetsFeatureUnlocked ? AwardType::GoldenCurrency : AwardType::PetPotion;
}

void BonusGameSlotMachinePopup::OnSpinPressed() {
  // Sets the flag and reads its old value in one step, so a second spin ends here before it can
  // grant anything.
  if (std::exchange(hasPrize, true)) return;
  mainButton->interactable = false;
  AwardType type = DrawType();
  int amount = type == AwardType::Coin             ? SlotMachineEconomy::GetCoinReward()
               : type == AwardType::GoldenCurrency ? SlotMachineEconomy::GetStarReward()
                                                   : SlotMachineEconomy::GetPotionReward();
  Grant(type, amount, "Bonus Game Slot Machine");
  SpinReels(type, amount);
}

// The first reel has the digits from 1 on, the second those from 0 on and, behind them, "00".
Routine BonusGameSlotMachinePopup::SpinReels(AwardType type, int amount) {
  // Needs an amount of at least 10, and whole hundreds from 100 on. 47 gives index 3, the digit 4,
  // and then a 7; 300 gives index 2, the digit 3, and then index 10, the "00".
  bool hundreds = amount >= 100;
  amountReel1->SpinToIndex(amount / (hundreds ? 100 : 10) - 1, 1, {});
  co_await RealSeconds(0.15f);
  amountReel2->SpinToIndex(hundreds ? 10 : amount % 10, 2, {});
  co_await RealSeconds(0.15f);
  int symbol = type == AwardType::PetPotion ? 2 : type == AwardType::Coin ? 1 : 0;
  // Only this reel reports back and frees the button, so it starts last and makes the most extra
  // rounds.
  typeReel->SpinToIndex(symbol, 8, {this, &BonusGameSlotMachinePopup::OnStopped});
}

void BonusGameSlotMachinePopup::OnStopped() {
  mainButton->interactable = true;
  mainButtonText->text = Localization::Localize("collect_upper", "COLLECT");
}

void BonusGameSlotMachinePopup::OnCollectPressed() {
  mainButton->interactable = false;
  ShowCollected();
}

void BonusGameSlotMachinePopup::Describe(Members<BonusGameSlotMachinePopup>& m) {
  using W = BonusGameSlotMachinePopup;
  m.field("mainButton", &W::mainButton)
      .field("mainButtonText", &W::mainButtonText)
      .field("amountReel1", &W::amountReel1)
      .field("amountReel2", &W::amountReel2)
      .field("nonPotionTypeReel", &W::nonPotionTypeReel)
      .field("potionTypeReel", &W::potionTypeReel)
      .handler("OnButtonPressed", &W::OnButtonPressed);
}
REGISTER(BonusGameSlotMachinePopup, BonusGameWindow);
