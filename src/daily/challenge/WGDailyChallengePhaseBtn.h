#pragma once

#include "daily/WGDailyChallengeManager.h"
#include "daily/challenge/DailyChallengeStarGroup.h"
#include "engine/interface/Text.h"
#include "ui/buttons/PaneNetworkedButton.h"

// The morning or the evening of the chosen day: its stars, and the button that plays its level, or plays it again for
// coins.
class WGDailyChallengePhaseBtn : public Component {
 public:
  void UpdateUI();
  Action onPlay;             // before the level is chosen: the window makes room
  Callback<bool> onRefused;  // true when there is a connection, and only coins are missing

  static void Describe(Members<WGDailyChallengePhaseBtn>& m);

 private:
  void Created() override;
  void Enabled() override { UpdateRetryText(); }
  void Play(bool connected);
  void ShowPrice();
  Routine UpdateRetryText();

  WGDailyChallengeManager::RetryCost retryCost;  // as shown
  bool isMorning = false, isRetryMode = false;
  Ref<PaneNetworkedButton> buttonPlay, buttonRetry;
  Ref<Text> retryUnlockAmount;
  Ref<SceneObject> complete, notYet;
  Ref<DailyChallengeStarGroup> starsGroup;
};
