#pragma once

#include "daily/bonus/WGDailyBonusManager.h"
#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "ui/buttons/PaneNetworkedButton.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/DailyBonusBox.h"
#include "ui/windows/WGWindow.h"

// Some closed boxes, of which the player opens one a day, and further ones for videos.
class WGDailyBonusPopup : public WGWindow {
 public:
  static void Describe(Members<WGDailyBonusPopup>& m);

 private:
  void Created() override;
  void Start() override;
  void Disabled() override;
  void UpdateDailyBonusUI();
  void ShowVideoButton();
  void OnRewardButtonClick(size_t box);
  void OnCoinsCollected();
  Routine Watch();

  Ref<SceneObject> rewardsParent;
  Ref<Text> pickARewardText;
  Ref<SceneObject> pickAnotherGroup;  // what follows a box: the way out, the next free one, and one for a video
  Ref<PaneNetworkedButton> pickAnotherButton;
  Ref<SceneObject> loadingVideoAnimation, watchVideoSprite;  // on that button
  Ref<Countdown> timerText;
  Ref<CurrencyCollectAnimationInstantiator> coinCollector;

  Ref<WGDailyBonusManager> manager;
  std::vector<DailyBonusBox*> boxes;
};
