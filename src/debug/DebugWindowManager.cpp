/*
 * Loads a window through PrefabsFromFolder at the first request and keeps it by class name for
 * later ones.
 */
#include "debug/DebugWindowManager.h"

Component* DebugWindowManager::GetWindow(const std::string& className) {
  if (!prefabsFromFolder) prefabsFromFolder = object->Get<PrefabsFromFolder>();
  Ref<Component>& window = loadedWindows[className];
  // A load that fails leaves the entry empty, so the next request tries again.
  if (!window && prefabsFromFolder) window = prefabsFromFolder->LoadStrictlyTypeNamedPrefab(className);
  return window.get();
}

void DebugWindowManager::Describe(Members<DebugWindowManager>& m) {
  m.field("prefabsFromFolder", &DebugWindowManager::prefabsFromFolder);
}
REGISTER(DebugWindowManager, Component);
