#pragma once

#include "core/resources/PrefabsFromFolder.h"
#include "core/singletons/MonoSingleton.h"

// Developers' windows, each made when it is first wanted from the template that is called like its class.
class DebugWindowManager : public MonoSingleton<DebugWindowManager> {
 public:
  template <class T>
  T* GetWindow() {
    return dynamic_cast<T*>(GetWindow(ClassDetail::Of<T>().name));
  }
  template <class T>
  T* ShowWindow() {
    T* window = GetWindow<T>();
    if (window) window->object->SetActive(true);
    return window;
  }

  static void Describe(Members<DebugWindowManager>& m);

 private:
  Component* GetWindow(const std::string& className);

  Ref<PrefabsFromFolder> prefabsFromFolder;
  std::map<std::string, Ref<Component>> loadedWindows;
};
