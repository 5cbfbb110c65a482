#pragma once

#include "economy/counters/TweenCoinsText.h"

// Shows the player's coins and follows the ledger. Without a counting text it writes on its own object.
class CurrencyBalance : public Component {
 public:
  void ShowBalance();
  static void Describe(Members<CurrencyBalance>& m);

 private:
  void Start() override;
  void Enabled() override { ShowBalance(); }
  void CountToBalance();

  Ref<TweenCoinsText> text;
  float countUpTime = 0.5f;
};
