#pragma once

#include "economy/counters/GridCoinCollectAnimationInstantiator.h"
#include "engine/controls/Button.h"
#include "engine/controls/ScrollView.h"
#include "engine/interface/Text.h"
#include "play/pears/GoldenPearsStatView.h"
#include "titles/grovewick/GVWForestManager.h"
#include "ui/windows/WGWindow.h"

namespace Grovewick {
// The path through all forests. It can lead on to the next one.
class GVWForestListPopup : public WGWindow {
 public:
  void UnlockNext(Action whenOpened);  // once the window is there
  static void Describe(Members<GVWForestListPopup>& m);

 private:
  void Created() override;
  void Start() override;
  Routine Begin();
  Routine Unlock();
  float PlaceOf(int forest) const;  // in the list, 0 to 1
  void ShowState(size_t forest);

  Ref<ScrollView> scroll;
  Ref<SceneObject> item;  // the pattern
  std::vector<Ref<SceneObject>> items;
  Action whenOpened;
};

// What waits in a forest when it opens.
class GVWForestRewardChestPopup : public WGWindow {
 public:
  Action onCollected;
  static void Describe(Members<GVWForestRewardChestPopup>& m);

 private:
  void Created() override;
  void Collect();
  void ShowNewRewards();

  Ref<Text> coins, acorns, newRewards;
  Ref<Button> collectButton;
  Ref<GridCoinCollectAnimationInstantiator> coinsAnimControl;
  Ref<GoldenCurrencyCollectAnimationInstantiator> acornsAnimControl;
};

// What word chests may hold from now on.
class GVWNewRewardsPopup : public WGWindow {
 public:
  void Show(const std::vector<int>& rewards);
  static void Describe(Members<GVWNewRewardsPopup>& m);

 private:
  void Collect();
  void Finish();

  Ref<SceneObject> tile;  // the pattern
  std::vector<Ref<SceneObject>> tiles;
  Ref<Button> collectButton;
};
}  // namespace Grovewick
