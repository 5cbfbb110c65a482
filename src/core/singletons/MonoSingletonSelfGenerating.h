#pragma once

#include "core/D.h"
#include "engine/app/Application.h"
#include "engine/objects/SceneObject.h"

// A manager that needs nothing from a scene and is made when it is first asked for.
template <class T>
class MonoSingletonSelfGenerating : public Component {
 public:
  // None only when the program ends.
  static T* Instance() {
    if (instance) return instance.get();
    auto found = Objects::All<T>();
    if (!found.empty()) instance = found.back();
    if (found.size() > 1) ReportSeveral(found);
    if (!instance && !Application::IsQuitting()) {
      const std::string& name = ClassDetail::Of<T>().name;
      instance = SceneObject::Create(name + "_(self-generated)")->template Add<T>();
    }
    return instance.get();
  }

  // Never makes one.
  static bool InstanceExists() { return static_cast<bool>(instance); }

 private:
  static void ReportSeveral(const std::vector<T*>& found) {
    std::string report =
        ClassDetail::Of<T>().name + " found: " + std::to_string(found.size()) + " (more details below)";
    for (size_t i = 0; i < found.size(); i++)
      report += "\n instances[" + std::to_string(i) + "] = " + found[i]->object->name;
    D::LogClientError(report);
  }

  static inline Ref<T> instance;
};
