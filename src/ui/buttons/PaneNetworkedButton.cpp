/*
 * A click locks the controls, shows the waiting display and starts a ping; the answer unlocks them
 * and goes to onConnectionClick. The pinger has a single callback slot, onPingDone, and while it
 * is filled no other check starts. awaitingPing notes that this button filled it, so Release
 * empties the slot only for its own ping.
 */
#include "ui/buttons/PaneNetworkedButton.h"

#include "engine/input/Eyes.h"
#include "net/NetworkConnectivityPinger.h"

void PaneNetworkedButton::Start() { clicked.Add(this, &PaneNetworkedButton::CheckConnectivity); }

void PaneNetworkedButton::CheckConnectivity() {
  NetworkConnectivityPinger* pinger = NetworkConnectivityPinger::Instance();
  if (!pinger || pinger->onPingDone) return;
  WaitingStatus(true);
  awaitingPing = true;
  pinger->onPingDone = {this, &PaneNetworkedButton::OnPingDone};
  pinger->Ping();
}

void PaneNetworkedButton::OnPingDone(bool connected) {
  Release();
  WaitingStatus(false);
  // Unless the player has gone elsewhere meanwhile.
  if (Eyes::TapPoint(object)) Hear([=, this] { onConnectionClick(connected); });
}

void PaneNetworkedButton::Release() {
  NetworkConnectivityPinger* pinger = NetworkConnectivityPinger::Instance();
  // The flag is cleared even if the pinger is gone, and a second call changes nothing.
  if (std::exchange(awaitingPing, false) && pinger) pinger->onPingDone = {};
}

void PaneNetworkedButton::Disabled() {
  MultiGraphicButton::Disabled();
  WaitingStatus(false);
  // Without this, a button disabled in mid-ping would keep the slot and block the others.
  Release();
}

void PaneNetworkedButton::WaitingStatus(bool waiting) {
  interactable = !waiting;
  for (auto& button : subButtonsToControl)
    if (button) button->interactable = !waiting;
  if (waitingDisplay) waitingDisplay->SetActive(waiting);
  for (auto& hidden : hiddenWhileWaiting)
    if (hidden) hidden->SetActive(!waiting);
}

void PaneNetworkedButton::Describe(Members<PaneNetworkedButton>& m) {
  m.field("waitingDisplay", &PaneNetworkedButton::waitingDisplay)
      .field("hiddenWhileWaiting", &PaneNetworkedButton::hiddenWhileWaiting)
      .field("subButtonsToControl", &PaneNetworkedButton::subButtonsToControl)
      .handler("OnOtherButtonClick", &PaneNetworkedButton::OnOtherButtonClick);
}
REGISTER(PaneNetworkedButton, MultiGraphicButton);
