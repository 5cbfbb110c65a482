#include "ui/backkey/DeviceKeypressManager.h"

#include "engine/input/Keys.h"

namespace {
std::vector<Action> backStack;
}

void DeviceKeypressManager::AddBackAction(Action backAction) { backStack.push_back(std::move(backAction)); }

void DeviceKeypressManager::RemoveBackAction(const Action& backAction) {
  auto equal = std::find(backStack.begin(), backStack.end(), backAction);
  if (equal != backStack.end()) backStack.erase(equal);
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
