#pragma once

#include "ui/buttons/MultiGraphicButton.h"

// A button that checks the connection on each tap and tells its owner the result. Only one such button waits at a time.
class PaneNetworkedButton : public MultiGraphicButton {
 public:
  Callback<bool> onConnectionClick;  // whether there is a connection; saying that there is none is up to the owner

  // Also for the owner, while its own request is under way.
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
