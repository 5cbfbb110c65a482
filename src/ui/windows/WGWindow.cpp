#include "ui/windows/WGWindow.h"

#include "ui/windows/WGWindowManager.h"

namespace {
// The player has asked for these, so they come before what else is waiting. None where a scene ends with its windows.
Component* Show(std::string_view windowClass) {
  WGWindowManager* windows = WGWindowManager::Instance();
  return windows ? windows->ShowPaneMonolith(windowClass, true) : nullptr;
}
}  // namespace

void WGWindow::GiveWayTo(Component* next) {
  if (!next) return;
  next->object->Get<MRFWindow>()->Action_OnClose = [own = Class().name, after = std::exchange(Action_OnClose, {})] {
    if (Component* again = Show(own)) again->object->Get<MRFWindow>()->Action_OnClose = after;
  };
  CloseWindow();
}

void WGWindow::OpenInPlace(const std::string& windowClass) { GiveWayTo(Show(windowClass)); }

REGISTER(WGWindow, MRFWindow);
