#include "ui/windows/WGWindow.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"

namespace {
// The player has asked for these, so they come before what else is waiting.
Component* Show(std::string_view windowClass) { return App::Title().ShowPaneMonolith(windowClass, true); }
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
