#include "minigames/shell/MinigamesWindowManager.h"

#include "ui/backkey/DeviceKeypressManager.h"

void MinigamesWindow::Setup(const MRFWindowSetting* settings) {
  MRFWindow::Setup(settings);
  IgnoreBack();
  DeviceKeypressManager::AddBackAction({this, &MinigamesWindow::OnBack});
}

void MinigamesWindow::OnBack() {
  DeviceKeypressManager::AddBackAction({this, &MinigamesWindow::OnBack});
  if (!IsLeaving()) Back();
}

REGISTER(MinigamesWindow, MRFWindow);
REGISTER(MinigamesWindowManager, WindowQueue);
