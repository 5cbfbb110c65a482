/*
 * Gives a release of the back key to the newest action that isn't hidden below a page. Features
 * add and remove actions through static methods that share one stack, and Update walks it from the
 * top down.
 */
#include "ui/backkey/DeviceKeypressManager.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/input/Keys.h"
#include "engine/interface/Canvas.h"
#include "engine/objects/Scene.h"
#include "ui/pages/PageScene.h"
#include "ui/windows/MRFWindow.h"
#include "ui/windows/WindowManager.h"

namespace {
std::vector<Action> backStack;

// A window below a page isn't seen, and so the key isn't meant for it.
bool IsCovered(const Action& action) {
  auto* component = dynamic_cast<Component*>(action.Target());
  // Only an action whose target is a component inside an MRFWindow can be covered.
  if (!component || !component->object->GetAbove<MRFWindow>()) return false;
  auto depth = [](const Component* shown) {
    const Camera* camera = Canvas::CameraOf(shown->object);
    return camera ? *camera->depth : 0;
  };
  // A page has to be strictly deeper in number to cover the window; at equal depth the window
  // keeps the key.
  return std::ranges::any_of(Objects::All<PageScene>(),
                             [&](PageScene* page) { return depth(page) > depth(component); });
}
}  // namespace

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
  for (size_t i = backStack.size(); i-- > 0;) {
    Action action = backStack[i];
    // A covered action stays in the stack for a later press, and the search goes on below it. An
    // empty one is thrown out without using up the press.
    if (action && IsCovered(action)) continue;
    // Taken off before it runs, because the action may push itself again, as
    // BackButtonSceneController does. The copy stays valid while the stack changes.
    backStack.erase(backStack.begin() + static_cast<ptrdiff_t>(i));
    if (action) return action();
  }
}

REGISTER(DeviceKeypressManager, Component);
