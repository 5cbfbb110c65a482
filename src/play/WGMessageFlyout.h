#pragma once

#include "engine/input/Pointer.h"
#include "engine/interface/Text.h"
#include "ui/windows/WGFlyoutManager.h"

// A line of text that slides in, stays for a while and slides away. It waits until windows have closed, and gives way
// to a touch, to new windows and to the end of the level.
class WGMessageFlyout : public WGFlyoutWindow, public PressHandler {
 public:
  void SetupMessage(const std::string& message, float displaySeconds = 3, Action startAction = {});
  bool isMinor = false;  // then it doesn't wait
  void OnPointerDown(const PointerEvent&) override { Finish(); }

  static void Describe(Members<WGMessageFlyout>& m);

 private:
  void Created() override;
  void Start() override;
  void Update() override;
  void Finish() { object->SetActive(false); }
  static bool IsAlone();
  Routine Slide();

  Ref<SceneObject> flyoutParent;
  Ref<Text> flyoutText;
  float displayDuration = 3;
  bool showing = false;
  Action onStartAction;
};
