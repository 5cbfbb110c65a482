#pragma once

#include "ui/windows/MRFWindowManager.h"

// The base of the windows that open before a minigame. The back key does what the player would choose there; it never
// just closes one, since the game behind it may be over.
class MinigamesWindow : public MRFWindow {
 public:
  void Setup(const MRFWindowSetting* settings) override;

 protected:
  virtual void Back() { CloseWindow(); }

 private:
  void OnBack();
};

class MinigamesWindowManager : public MRFWindowManager<MinigamesWindowManager> {
 public:
  bool canShowWindows = true;  // until the player leaves: what opens then belongs to the lobby
  bool CanShowWindows() const override { return canShowWindows; }

 private:
  std::string_view MyWindowType() const override { return "MinigamesWindow"; }
};
