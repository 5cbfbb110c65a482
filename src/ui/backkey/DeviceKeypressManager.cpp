#include "ui/backkey/DeviceKeypressManager.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/input/Keys.h"
#include "engine/objects/Scene.h"
#include "ui/windows/MRFWindow.h"
#include "ui/windows/WindowManager.h"

namespace {
std::vector<Action> backStack;
}

void DeviceKeypressManager::AddBackAction(Action backAction) { backStack.push_back(std::move(backAction)); }

void DeviceKeypressManager::RemoveBackAction(const Action& backAction) {
  auto equal = std::find(backStack.begin(), backStack.end(), backAction);
  if (equal != backStack.end()) backStack.erase(equal);
}

bool DeviceKeypressManager::IsSceneAtRest() {
  const bool isAlone = Scenes::Loaded().size() <= 2;  // with that of the survivors
  if (!isAlone || App::Title().IsLoadingScene()) return false;
  WindowManager* windows = WindowManager::Find("WGWindowManager");
  return !(windows && windows->HasQueuedWindows()) &&
         std::ranges::none_of(Objects::All<MRFWindow>(), &MRFWindow::IsLeaving);
}

void DeviceKeypressManager::Update() {
  if (!Keys::WasReleased(Keys::Back)) return;
  while (!backStack.empty()) {
    Action action = std::move(backStack.back());
    backStack.pop_back();
    if (action) return action();
  }
}

REGISTER(DeviceKeypressManager, Component);
