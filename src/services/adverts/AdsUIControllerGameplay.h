#pragma once

#include "engine/objects/SceneObject.h"

// Knows the buttons of a level that adverts and lessons move, cover or lift.
class AdsUIControllerGameplay : public Component {
 public:
  Ref<SceneObject> hintButtonGroup, megaHintButtonGroup, pickerHintButtonGroup;

  Ref<SceneObject> incentivizedButton, removeAdsButton;

  static void Refresh();
  static void Describe(Members<AdsUIControllerGameplay>& m);

 private:
  void ToggleButtons();
  void Created() override;
  void Start() override { ToggleButtons(); }
};
