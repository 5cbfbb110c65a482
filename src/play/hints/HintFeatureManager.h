#pragma once

#include "core/scenes/SceneType.h"
#include "core/singletons/MonoSingleton.h"
#include "play/hints/HintFeatureHandler.h"
#include "play/hints/WGHintButton.h"

// Chooses the one feature that pays for the player's next letter hint, if any does. The features are the handlers
// beside it, the first ones before the others. It lives through all levels.
class HintFeatureManager : public MonoSingleton<HintFeatureManager> {
 public:
  // The next letter is free, as of the last update.
  static bool PlayerEligableFreeHint() { return Instance() && Instance()->lastChosen; }
  static WGHintButton* HintButton();  // the present level's

  void UpdateFreeHintEligable();  // to be called whenever an offer begins or ends
  void OnHintUsed(bool wasFree);  // a letter was shown; hints from the picker do not count
  void DoHintButtonStartBehavior(WGHintButton& button);

 private:
  void InitMonoSingleton() override;
  void OnSceneLoaded(SceneType type);
  void OnLevelStarted();
  void OnLevelCompleted();
  template <class Visit>
  void Each(Visit visit) {
    object->Each<HintFeatureHandler>(visit);
  }

  Ref<HintFeatureHandler> lastChosen;
  Ref<WGHintButton> wgHbutton;
};
