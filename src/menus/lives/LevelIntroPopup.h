#pragma once

#include "ui/windows/WGWindow.h"

// What a level asks for, before it begins. Nobody plays without a life, and the way back leads to the lobby.
class LevelIntroPopup : public WGWindow {
 public:
  void Setup(const MRFWindowSetting* settings) override;

  static void Describe(Members<LevelIntroPopup>& m);

 private:
  virtual void OnBegun() {}
  void OnCloseClicked();
  void OnProceedClicked();
};
