/*
 * Shows a titled window whose text comes from a callback asked on every Update. SetupHUD hands the
 * callback to the singleton and registers CloseWindow as a back-key action; CloseWindow undoes
 * both, which stops the updates.
 */
#include "debug/overlays/MRFHUDWindow.h"

#include "device/Device.h"
#include "ui/backkey/DeviceKeypressManager.h"

void MRFHUDWindow::SetupHUD(const std::string& name, std::function<std::string()> callback) {
  MRFHUDWindow* hud = Instance();
  if (!hud || !callback) return;
  hud->title->text = name;
  // Must run before the new callback is stored, because it clears that field. It also takes off
  // the old back action before another is added.
  hud->CloseWindow();  // one that still tells something else
  hud->callback = std::move(callback);
  hud->window->SetActive(true);
  DeviceKeypressManager::AddBackAction({hud, &MRFHUDWindow::CloseWindow});
}

void MRFHUDWindow::CloseWindow() {
  callback = nullptr;
  window->SetActive(false);
  DeviceKeypressManager::RemoveBackAction({this, &MRFHUDWindow::CloseWindow});
}

void MRFHUDWindow::Copy() { Device::SetClipboard(info->text); }

void MRFHUDWindow::Update() {
  if (callback) info->text = callback();
}

void MRFHUDWindow::Describe(Members<MRFHUDWindow>& m) {
  m.field("window", &MRFHUDWindow::window)
      .field("title", &MRFHUDWindow::title)
      .field("info", &MRFHUDWindow::info)
      .handler("CloseWindow", &MRFHUDWindow::CloseWindow)
      .handler("Copy", &MRFHUDWindow::Copy);
}
REGISTER(MRFHUDWindow, Component);
