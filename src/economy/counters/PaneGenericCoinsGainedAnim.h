#pragma once

#include "economy/counters/TweenCoinsText.h"
#include "ui/widgets/ParticleAttraction.h"

// Coins fly to a counter, one for each coin gained. The counter goes up with each arrival, or on a timer.
class PaneGenericCoinsGainedAnim : public Component {
 public:
  void Set(const Decimal& value);
  // The coins start from this object unless told otherwise.
  void Play(const Decimal& from, const Decimal& to, SceneObject* particleStart = nullptr);
  float CountUpDuration() const { return totalTime * (lastCoinPercent - firstCoinPercent); }

  Action onClosed;  // once, at the end

  static void Describe(Members<PaneGenericCoinsGainedAnim>& m);

 private:
  void Created() override;
  void Disabled() override;
  void CountOne();
  void CountAll();
  void OnAllArrived();
  void Conclude();

  Ref<ParticleAttraction> particleAttractor;
  Ref<TweenCoinsText> textTween;
  bool stopOnDisable = true;
  bool disableWhenComplete = false;
  bool useTimer = false;
  float burstsTime = 1;
  float firstCoinPercent = 0.5f, lastCoinPercent = 1.5f;  // of the total time: between them the timer counts
  float totalTime = 4;

  Decimal startCoins, finalCoins;
};
