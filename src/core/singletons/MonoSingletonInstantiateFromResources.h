#pragma once

#include "core/app/WordApp.h"
#include "core/resources/WGResources.h"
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
    const std::string& name = ClassDetail::Of<T>().name;
    LoadTimer* timer = LoadTimer::Instance();
    std::string step = "CreateSingleton<" + name + ">";
    if (timer) timer->StartTimer(step, true);

    auto serves = [](SceneObject* found) { return found && found->Get<T>(); };
    SceneObject* found = WGResources::Template(name);
    if (!serves(found)) found = WGResources::Template(name + "_" + WordApp::GamePathName());
    if (!serves(found)) found = Templates::Load("Prefabs/" + name);
    if (!serves(found)) {
      Log::Error("Could not find Prefabs/" + name + " in resources.");
      return nullptr;
    }

    SceneObject* made = found->Instantiate();
    made->name = name + " Singleton (self-instantiated)";
    if (timer) timer->StopTimer(step);
    return made->Get<T>();
  }

  static inline Ref<T> instance;
};
