#pragma once

#include "economy/counters/TweenCoinsText.h"
#include "engine/motion/Particles.h"

// One of the two amounts. When money arrives it counts up, and coins come flying, the more the greater the gain is.
class ScratcherBankController : public Component {
 public:
  enum class Currency { ScratchCash, RealCash };

  void DisplayBankValue(const Decimal& withheld = 0);  // without what is only about to arrive
  void CollectCash(const Decimal& newCashValue);

  static void Describe(Members<ScratcherBankController>& m);

 private:
  Currency currencyToShow = Currency::RealCash;
  Ref<TweenCoinsText> myText;
  Ref<SceneObject> dollar, dash;  // the dash stands for a sum that nobody has told yet
  Ref<Particles> mySystem;
  Decimal currentCashValue;
};

inline auto Names(ScratcherBankController::Currency) {
  using Currency = ScratcherBankController::Currency;
  return std::to_array<std::pair<std::string_view, Currency>>(
      {{"ScratchCash", Currency::ScratchCash}, {"RealCash", Currency::RealCash}});
}
