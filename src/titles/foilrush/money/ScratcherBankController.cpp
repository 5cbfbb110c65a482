/*
 * Shows one amount of money and animates its growth. DisplayBankValue reads the chosen amount
 * afresh and remembers it, and CollectCash counts from that remembered sum to a new one. So
 * DisplayBankValue has to run first, or the count starts from the wrong sum.
 */
#include "titles/foilrush/money/ScratcherBankController.h"

#include "titles/foilrush/money/ScratchcardUIController.h"

namespace {
// Coins a second, by the gain in dollars.
float Rate(const Decimal& gain) {
  struct Step {
    Decimal upTo;
    float rate;
  };
  // The first match wins, so the limits must rise: a gain of 0.05 gives 10, 0.50 gives 25 and 3
  // dollars give 45.
  static const Step steps[] = {{Decimal(0.01), 5}, {Decimal(0.1), 10}, {1, 25}};
  for (const Step& step : steps)
    if (gain <= step.upTo) return step.rate;
  return 45;
}
}  // namespace

void ScratcherBankController::DisplayBankValue(const Decimal& withheld) {
  currentCashValue = currencyToShow == Currency::RealCash ? ScratchcardUIController::RealCash()
                                                          : ScratchcardUIController::ScratchCash();
  currentCashValue -= withheld;
  const bool isKnown = SweepstakesController::Instance()->HasAnswered();
  for (SceneObject* part : {myText->object, dollar.get()}) part->SetActive(isKnown);
  dash->SetActive(!isKnown);
  myText->Set(currentCashValue);
}

void ScratcherBankController::CollectCash(const Decimal& newCashValue) {
  myText->Tween(currentCashValue, newCashValue, 0.5f);
  // A smaller sum is still counted down to, but without coins.
  if (newCashValue <= currentCashValue) return;
  mySystem->rate = Rate(newCashValue - currentCashValue);
  mySystem->Play();
}

void ScratcherBankController::Describe(Members<ScratcherBankController>& m) {
  using B = ScratcherBankController;
  m.field("currencyToShow", &B::currencyToShow)
      .field("myText", &B::myText)
      .field("dollar", &B::dollar)
      .field("dash", &B::dash)
      .field("mySystem", &B::mySystem);
}
REGISTER(ScratcherBankController, Component);
