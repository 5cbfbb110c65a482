#pragma once

#include "ui/buttons/MultiGraphicButton.h"

// A button for what needs a connection: each tap first looks whether there is one and then tells the owner. One such
// button waits at a time.
class PaneNetworkedButton : public MultiGraphicButton {
 public:
  Callback<bool> onConnectionClick;  // whether there is a connection; saying that there is none is up to the owner

  // The owner's own request goes on after the look.
  void WaitingStatus(bool waiting);
  void OnOtherButtonClick() { CheckConnectivity(); }  // as if this one had been tapped

  static void Describe(Members<PaneNetworkedButton>& m);

 protected:
  void Start() override;
  void Disabled() override;

 private:
  void CheckConnectivity();
  void OnPingDone(bool connected);
  void Release();

  Ref<SceneObject> waitingDisplay;
  std::vector<Ref<SceneObject>> hiddenWhileWaiting;
  std::vector<Ref<Button>> subButtonsToControl;
  bool awaitingPing = false;
};
