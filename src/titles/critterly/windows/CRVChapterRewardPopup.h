#pragma once

#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "engine/storage/Stored.h"
#include "ui/widgets/DailyBonusBox.h"
#include "ui/windows/WGWindow.h"

namespace Critterly {
// The end of a chapter: three closed boxes, one of which is the player's. They wait until one has been chosen, on
// whichever device.
class CRVChapterRewardPopup : public WGWindow {
 public:
  static void Owe(int level);  // the chapter's last
  static CRVChapterRewardPopup* ShowIfDue();

  void SetOnCloseCallback(Action action) { onPopupClosed = std::move(action); }

  static void Describe(Members<CRVChapterRewardPopup>& m);

 private:
  void Created() override;
  void Choose(int box);
  void OnCloseClicked();

  std::vector<Ref<DailyBonusBox>> boxes;
  Ref<SceneObject> buttonClose, labelCallToAction;
  Ref<CurrencyCollectAnimationInstantiator> coinCollector;
  Action onPopupClosed;
};
}  // namespace Critterly
