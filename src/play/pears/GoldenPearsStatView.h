#pragma once

#include "economy/counters/CurrencyCollectAnimationInstantiator.h"

// The player's golden pears. A tap tells what they are for.
class GoldenPearsStatView : public CurrencyStatView {
 public:
  static void Describe(Members<GoldenPearsStatView>& m);

 protected:
  std::string BalanceUpdateNotification() const override { return "OnStarsUpdated"; }
  Decimal Balance() const override;
  void OnTouchAreaClicked() override;
};

// Those that the level's word streaks have brought, where they are only paid at its end.
class GoldenWordStreakStatView : public GoldenPearsStatView {
 public:
  static void Describe(Members<GoldenWordStreakStatView>& m);

 private:
  std::string BalanceUpdateNotification() const override { return "OnWordStreakUpdated"; }
  Decimal Balance() const override;
  void OnTouchAreaClicked() override {}
};

class GoldenCurrencyCollectAnimationInstantiator : public CurrencyCollectAnimationInstantiator {
  SceneObject* StatViewTemplate() const override;
  SceneObject* ParticlesTemplate() const override;
};

// What multiplies them, and the way to buy more.
class GoldenPearsMultiplierStatView : public Component {
 public:
  SceneObject* GetButton() const { return multiplierButton ? multiplierButton->object : nullptr; }
  static std::string Format(float multiplier);  // 1X, 1.5X
  static void Describe(Members<GoldenPearsMultiplierStatView>& m);

 private:
  void Created() override;
  void Start() override { Show(); }
  void Show();
  void OpenWindow();

  Ref<Button> multiplierButton;
  Ref<Text> multiplierText;
};
