#pragma once

#include "economy/counters/GridCoinCollectAnimationInstantiator.h"
#include "engine/controls/Button.h"
#include "engine/interface/Text.h"
#include "play/pears/GoldenPearsStatView.h"
#include "ui/windows/WGWindow.h"

namespace Grovewick {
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
}  // namespace Grovewick
