#pragma once

#include "engine/input/Pointer.h"
#include "ui/windows/WGWindow.h"

// Takes a turn among the windows for something that is shown elsewhere on the screen, until the player touches it.
class WGGameSceneFlyoutProxy : public WGWindow {
 public:
  void setCallback(Callback<bool> callback) { onShowCallback = std::move(callback); }  // true when its turn begins

 private:
  void Start() override { onShowCallback(true); }
  void Update() override {
    if (Pointer::IsHeld()) CloseWindow();
  }
  void Disabled() override {
    onShowCallback(false);
    WGWindow::Disabled();
  }

  Callback<bool> onShowCallback;
};
