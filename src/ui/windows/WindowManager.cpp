#include "ui/windows/WindowManager.h"

#include "engine/objects/SceneObject.h"

WindowManager* WindowManager::Find(std::string_view managerClass) {
  for (WindowManager* manager : Objects::All<WindowManager>())
    if (dynamic_cast<Component*>(manager)->Class().Is(managerClass)) return manager;
  return nullptr;
}
