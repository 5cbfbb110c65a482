#pragma once

#include "engine/input/Pointer.h"
#include "ui/windows/WGWindowManager.h"

// A speech bubble that points at the golden multiplier's counter and leads to its window.
class WGGoldenMultiplierFlyout : public WGWindow, public PressHandler {
 public:
  void PlayCompleteFlyout() { wanted = true; }  // as soon as it is its turn
  void OnPointerDown(const PointerEvent&) override;

  static void Describe(Members<WGGoldenMultiplierFlyout>& m);

 private:
  void Created() override;
  void Update() override;
  void Finish() { object->SetActive(false); }
  void Place();
  Routine Show();

  Ref<SceneObject> completeFlyout;
  Ref<SceneObject> target;
  bool wanted = false;
};
