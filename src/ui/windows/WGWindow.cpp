#include "ui/windows/WGWindow.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"

namespace {
Component* Show(std::string_view windowClass) {
  return App::GetBehavior().metaGameBehavior->ShowPaneMonolith(windowClass, false);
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
