#pragma once

#include "economy/counters/PlayerCoinAddedBalance.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/motion/Sequence.h"

class AnimatedCoin;

// Coins that lie in a pile where they were won, spread into rows, hop one after the other and fly to the balance.
class GridCoinCollectAnimation : public Component {
 public:
  enum class BalanceCountOptions { OnDeposit, OnJump };

  void Play(int count);         // no more than there are
  void SetMaxCoins(int count);  // before the first run
  void Reset();                 // out of sight
  void OnSparkle();
  void OnCoinDeposited();

  Ref<SceneObject> collectTarget;
  Action onCoinDeposited;
  bool coinExpansionEnabled = true;  // they take their time to spread
  Ref<PlayerCoinAddedBalance> playerCoinAddedBalance;
  BalanceCountOptions whenToCount = BalanceCountOptions::OnDeposit;

  static void Describe(Members<GridCoinCollectAnimation>& m);

 private:
  void Enabled() override;
  void Disabled() override { run.Kill(); }
  void MakeCoins();
  void Spread(float part);
  void HopAndFly();
  static bool MaySound();

  bool playOnEnable = false;
  int maxCoins = 10, coinsPerRow = 10;
  float horizontalSpacing = 52, verticalSpacing = 52;  // how far neighbours lie over each other
  float jumpInterval = 0.1f, jumpDuration = 0.33f, jumpHeight = 36;
  float flyToBalanceDuration = 0.25f;
  Ref<CanvasGroup> canvasGroup;

  std::vector<Ref<AnimatedCoin>> coins;
  Vec2 coinSize;
  int shown = 0;
  Tween run;
};
