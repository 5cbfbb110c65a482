#pragma once

#include "economy/counters/GridCoinCollectAnimation.h"
#include "economy/counters/TweenCoinsText.h"
#include "ui/fitting/Anchor.h"

// Gives a window a counter of the player's coins and the coins that fly there. The window credits them first and then
// plays the way from the old balance to the new one, which the counters of other windows follow.
class GridCoinCollectAnimationInstantiator : public Component {
 public:
  enum class StoreButtonBehavior { None, Hide, Uninteractable };

  // Negative times keep those of the template or of the last run.
  void Play(const Decimal& from, const Decimal& to, float textTickTime = -1, float delayBeforeComplete = -1);
  Action onComplete;  // the balance is shown; it also runs where nothing could fly
  void Set(const Decimal& value);
  void SetCoinStartPosition(Vec3 position);  // in the world
  void EnableCoinExpansion(bool enabled) { coinExpansionEnabled = enabled; }
  SceneObject* StatViewObject() const { return statView.get(); }

  static void Describe(Members<GridCoinCollectAnimationInstantiator>& m);

 private:
  void Created() override { Create(); }
  void Enabled() override;
  void Disabled() override;
  void Create();
  void MakeCounter();
  void MakeCoins();
  void PlayHere(const Decimal& from, const Decimal& to, bool flying);
  void OnCoinReachedBank();
  Routine Count(bool flying);

  Ref<SceneObject> statViewParent, animParent;  // otherwise this object
  bool statViewEnabledByDefault = true;
  bool disableWhenComplete = false;
  StoreButtonBehavior storeButtonStartBehavior = StoreButtonBehavior::None;
  int maxCoins = 10;
  float textTweenTime = 2, delayBeforeConclusion = 0.25f;
  GridCoinCollectAnimation::BalanceCountOptions whenToCount = GridCoinCollectAnimation::BalanceCountOptions::OnDeposit;
  Ref<PlayerCoinAddedBalance> playerCoinAddedBalance;
  Ref<SceneObject> statView;            // a template may name one that is there already
  Ref<GridCoinCollectAnimation> coins;  // the same
  Anchor anchorOverride = Anchor::topRight;

  bool created = false, coinExpansionEnabled = true, firstCoinReached = false;
  Ref<TweenCoinsText> text;
  Decimal startValue, finalValue;
};

inline auto Names(GridCoinCollectAnimationInstantiator::StoreButtonBehavior) {
  using Behavior = GridCoinCollectAnimationInstantiator::StoreButtonBehavior;
  return std::to_array<std::pair<std::string_view, Behavior>>(
      {{"None", Behavior::None}, {"Hide", Behavior::Hide}, {"Uninteractable", Behavior::Uninteractable}});
}
