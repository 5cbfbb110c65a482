#pragma once

#include <optional>

#include "economy/counters/TweenCoinsText.h"
#include "engine/controls/Button.h"

// What the player has of a currency: an icon and a number. It follows every change at once; when coins or gems fly to
// it, it counts up as they arrive, and the icon jumps.
class CurrencyStatView : public Component {
 public:
  bool Interactable() const { return touchArea && *touchArea->interactable; }
  void SetInteractable(bool value);  // with the way to the store
  SceneObject* Icon() const { return icon.get(); }
  TweenCoinsText* CountingText() const { return text.get(); }
  // Shows this and counts to it instead of the balance, until the icon comes to rest.
  void SetTargetBalance(const Decimal& balance) { targetBalance = balance; }
  Action onAnimateComplete;  // the icon has come to rest

  static void Describe(Members<CurrencyStatView>& m);

 protected:
  // A handler of that name in the currency's own table calls CountUp.
  virtual std::string BalanceUpdateNotification() const = 0;
  virtual Decimal Balance() const = 0;
  virtual void OnTouchAreaClicked();
  void CountUp();

 private:
  void Created() override;
  void Enabled() override;
  void Disabled() override;
  void ShowBalance();
  void Punch();
  void OnPunched();
  Decimal Shown() const { return targetBalance ? *targetBalance : Balance(); }

  Ref<Button> touchArea;
  Ref<TweenCoinsText> text;
  Ref<SceneObject> icon;
  Ref<Button> storeButton;
  float countUpTime = 0.5f;
  std::optional<Decimal> targetBalance;
  int arrivals = 0;  // while the icon was jumping
  Tween punch;
};

class CoinCurrencyStatView : public CurrencyStatView {
 public:
  static void Describe(Members<CoinCurrencyStatView>& m);

 private:
  std::string BalanceUpdateNotification() const override { return "CoinsStatViewUpdate"; }
  Decimal Balance() const override;
};

class GemsStatView : public CurrencyStatView {
 public:
  static void Describe(Members<GemsStatView>& m);

 private:
  std::string BalanceUpdateNotification() const override { return "GemStatViewUpdate"; }
  Decimal Balance() const override;
};
