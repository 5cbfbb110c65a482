#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/objects/SceneObject.h"

// A set of objects that come and go together.
class Scene {
 public:
  explicit Scene(std::string name) : name(std::move(name)) {}
  std::string name;
  const std::vector<SceneObject*>& Roots() const { return roots; }

 private:
  friend class SceneObject;
  friend class Scenes;
  friend class Templates;
  std::vector<SceneObject*> roots;
};

// A load or unload that takes its time; code may look at it every frame.
struct SceneOperation {
  bool done = false;
  bool failed = false;          // there is no such scene; the present one stays
  bool allowActivation = true;  // while false it waits at 0.9
  float progress = 0;
};

// The loaded scenes. A scene is the template "scenes/<name>".
class Scenes {
 public:
  enum class Mode { Single, Additive };

  // Taken up when the next frame begins. A single load replaces everything but the survivors.
  static std::shared_ptr<SceneOperation> Load(std::string name, Mode mode = Mode::Single);
  static std::shared_ptr<SceneOperation> Unload(std::string name);
  static bool Exists(const std::string& name);

  static Scene* Find(std::string_view name);  // loaded ones only
  static Scene& Active();                     // new objects go there
  static bool SetActive(std::string_view name);
  static std::vector<Scene*> Loaded();  // the survivors' own scene comes last

  static CallbackList<Scene&, Mode> loaded;
  static CallbackList<Scene&> unloaded;
  static CallbackList<Scene&> activeChanged;

 private:
  friend class SceneObject;
  friend class Lifecycle;
  friend class Frame;
  static void RunRequests();
  static void Clear();  // everything goes, survivors too: the end of the program
  static Scene& Survivors();
};

template <class T>
std::vector<T*> Objects::All(bool inactiveToo) {
  std::vector<T*> found;
  for (Scene* scene : Scenes::Loaded())
    for (SceneObject* root : scene->Roots()) {
      auto below = root->GetAllBelow<T>(inactiveToo);
      found.insert(found.end(), below.begin(), below.end());
    }
  return found;
}

template <class T>
T* Objects::First(bool inactiveToo) {
  for (Scene* scene : Scenes::Loaded())
    for (SceneObject* root : scene->Roots())
      if (T* found = root->GetBelow<T>(inactiveToo)) return found;
  return nullptr;
}
