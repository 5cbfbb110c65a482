#include "minigames/shell/MinigamesWindowManager.h"

#include "engine/interface/CanvasGroup.h"
#include "ui/backkey/DeviceKeypressManager.h"

// What the window shows may want the key for itself, as a message does that has to be answered.
void MinigamesWindow::Setup(const MRFWindowSetting* settings) {
  DeviceKeypressManager::AddBackAction({this, &MinigamesWindow::OnBack});
  MRFWindow::Setup(settings);
  IgnoreBack();
}

void MinigamesWindow::OnBack() {
  DeviceKeypressManager::AddBackAction({this, &MinigamesWindow::OnBack});
  if (CanvasGroup::IsInteractable(object)) Back();
}

REGISTER(MinigamesWindow, MRFWindow);
REGISTER(MinigamesWindowManager, WindowQueue);
