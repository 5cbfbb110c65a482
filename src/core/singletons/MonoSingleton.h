#pragma once

#include "engine/log/Log.h"
#include "engine/objects/SceneObject.h"

// A manager of which a scene brings the one instance: class Bootstrapper : public MonoSingleton<Bootstrapper>.
// A second one destroys its own object.
template <class T, class Base = Component>
class MonoSingleton : public Base {
 public:
  // None while no scene has brought one.
  static T* Instance() {
    // Whoever comes later registers itself, so one search is enough.
    if (!instance && !searchFailed) instance = Objects::First<T>();
    if (!instance) searchFailed = true;
    return instance.get();
  }

 protected:
  virtual void InitMonoSingleton() {}  // in place of Created

 private:
  void Created() final {
    if (instance && instance != static_cast<T*>(this)) {
      Log::Warning(this->object->name + " - Another instance of this MonoSingleton already exists (" +
                   instance->object->name + ")");
      this->object->Destroy();
      return;
    }
    instance = static_cast<T*>(this);
    InitMonoSingleton();
  }

  static inline Ref<T> instance;
  static inline bool searchFailed = false;
};
