#pragma once

#include "core/app/WordApp.h"
#include "core/time/LoadTimer.h"
#include "engine/objects/Templates.h"

// A manager that is made from its own template when it is first asked for.
template <class T>
class MonoSingletonInstantiateFromResources : public Component {
 public:
  // None, with an error in the log, when there is no such template.
  static T* Instance() {
    if (!instance) instance = Objects::First<T>();
    if (!instance) instance = Make();
    return instance.get();
  }

 private:
  static T* Make() {
    const std::string &name = ClassDetail::Of<T>().name, &title = WordApp::GamePathName();
    LoadTimer* timer = LoadTimer::Instance();
    std::string step = "CreateSingleton<" + name + ">";
    if (timer) timer->StartTimer(step, true);
    std::string ownFolder = "game/" + title + "/", common = "Prefabs/" + name;
    for (const std::string& path : {ownFolder + name, ownFolder + name + "_" + title, common}) {
      SceneObject* found = Templates::Load(path);
      if (!found || !found->Get<T>()) continue;
      SceneObject* made = found->Instantiate();
      made->name = name + " Singleton (self-instantiated)";
      if (timer) timer->StopTimer(step);
      return made->Get<T>();
    }
    Log::Error("Could not find " + common + " in resources.");
    return nullptr;
  }

  static inline Ref<T> instance;
};
