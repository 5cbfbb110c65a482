#include "debug/overlays/MRFHUDWindow.h"

#include "device/Device.h"

void MRFHUDWindow::SetupHUD(const std::string& name, std::function<std::string()> callback) {
  MRFHUDWindow* hud = Instance();
  if (!hud || !callback) return;
  hud->title->text = name;
  hud->callback = std::move(callback);
  hud->window->SetActive(true);
}

void MRFHUDWindow::CloseWindow() {
  callback = nullptr;
  window->SetActive(false);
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
