#pragma once

#include "engine/objects/SceneObject.h"

// The buttons of a level that are about adverts.
class AdsUIControllerGameplay : public Component {
 public:
  Ref<SceneObject> incentivizedButton, removeAdsButton;

  static void Refresh();
  static void Describe(Members<AdsUIControllerGameplay>& m);

 private:
  void ToggleButtons();
  void Created() override;
  void Start() override { ToggleButtons(); }
};
