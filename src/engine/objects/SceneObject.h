#pragma once

#include <any>
#include <memory>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/objects/Transform.h"

class Scene;

// One thing in a scene: a name, a place, an ordered list of children and the components that make it what it is.
// Templates are such objects too, outside every scene; Instantiate makes the living copies.
class SceneObject final : public Tracked {
 public:
  std::string name;
  std::string tag = "Untagged";
  std::string layer = "Default";  // a mark for code that asks; what lies on top is up to canvases and graphics
  Transform transform{this};

  // A new, active object; with no parent it belongs to the active scene.
  static SceneObject* Create(std::string name, SceneObject* parent = nullptr);
  ~SceneObject() override;

  // A copy of this object with all below it, named like it. Created and enabled steps have run when this returns,
  // unless it is to start inactive; `active` left out keeps the original's own switch.
  SceneObject* Instantiate(SceneObject* parent = nullptr, std::optional<bool> active = {}) const;

  bool IsActive() const { return active; }
  bool IsActiveInHierarchy() const;
  void SetActive(bool value);

  SceneObject* Parent() const { return parent; }
  enum class Keep { World, Local };
  void SetParent(SceneObject* newParent, Keep keep = Keep::World);
  const std::vector<SceneObject*>& Children() const { return children; }
  size_t SiblingIndex() const;
  void SetSiblingIndex(size_t index);            // past the end: last
  bool IsBelow(const SceneObject* other) const;  // also true for itself
  SceneObject* Root();
  std::string Path() const;  // "Canvas/Panel/Title"

  Component* Add(const ClassInfo& info);
  template <class T>
  T* Add() {
    return static_cast<T*>(Add(ClassDetail::Of<T>()));
  }

  // The first component that is a T, or none; in hierarchy order below, nearest first above.
  template <class T = Component>
  T* Get() const {
    for (auto& component : components)
      if (T* found = dynamic_cast<T*>(component.get())) return found;
    return nullptr;
  }
  Component* Get(std::string_view className) const;
  template <class T>
  T* GetOrAdd() {
    T* own = Get<T>();
    return own ? own : Add<T>();
  }
  template <class T>
  T* GetBelow(bool inactiveToo = false) const {
    T* found = nullptr;
    Walk(inactiveToo, [&](SceneObject& object) { return !(found = object.Get<T>()); });
    return found;
  }
  template <class T>
  std::vector<T*> GetAllBelow(bool inactiveToo = false) const {
    std::vector<T*> found;
    Walk(inactiveToo, [&](SceneObject& object) {
      for (auto& component : object.components)
        if (T* one = dynamic_cast<T*>(component.get())) found.push_back(one);
      return true;
    });
    return found;
  }
  template <class T>
  T* GetAbove() const {
    for (const SceneObject* at = this; at; at = at->parent)
      if (T* found = at->Get<T>()) return found;
    return nullptr;
  }
  std::vector<Component*> Components() const;
  // Without a copy of the list: `visit` neither adds nor removes any.
  template <class T, class Visit>
  void Each(Visit&& visit) const {
    for (auto& component : components)
      if (T* found = dynamic_cast<T*>(component.get())) visit(*found);
  }

  // A child by its name or path of names, inactive ones included.
  SceneObject* Find(std::string_view path) const;

  // Runs the operation of that name on every component that has it; false when none does.
  bool Send(std::string_view operation, const std::any& argument = {});

  // Objects to be destroyed go at the frame's removal step; until then they are still found and count as children.
  void Destroy();
  void DestroyNow();
  void DestroyChildren();
  static void Destroy(Component* component);
  bool IsDoomed() const { return doomed; }

  // Stays through scene changes, with everything below it. Only for objects without a parent.
  void Survive();
  ::Scene* Scene() const;

  // Visits this object and all below in hierarchy order until `visit` returns false.
  template <class Visit>
  bool Walk(bool inactiveToo, Visit&& visit) const {
    if (!inactiveToo && !active) return true;
    if (!visit(const_cast<SceneObject&>(*this))) return false;
    for (size_t i = 0; i < children.size(); i++)
      if (!children[i]->Walk(inactiveToo, visit)) return false;
    return true;
  }

 private:
  friend class Transform;
  friend class Lifecycle;
  friend class Scene;
  friend class Scenes;
  friend class Templates;
  friend class TemplateBuilder;
  friend class Component;

  explicit SceneObject(std::string name) : name(std::move(name)) {}
  void Place(SceneObject* newParent);
  SceneObject* Copy(Copies& copies) const;
  SceneObject* CopyLinked(Copies& copies) const;  // references inside the tree lead to the copies
  void QueueSizeCheck();

  bool active = true;
  bool doomed = false, removed = false;
  bool watchesSize = false;  // a component may want to hear of size changes
  bool sizeCheckQueued = false;
  Vec2 reportedSize{-1, -1};
  SceneObject* parent = nullptr;
  ::Scene* scene = nullptr;  // of a root
  std::vector<SceneObject*> children;
  std::vector<std::unique_ptr<Component>> components;
};

// Every living object that is a T, in hierarchy order across the loaded scenes.
namespace Objects {
template <class T>
std::vector<T*> All(bool inactiveToo = false);
template <class T>
T* First(bool inactiveToo = false);
SceneObject* Find(std::string_view path);  // an active object by name or path of names
SceneObject* WithTag(std::string_view tag);
std::vector<SceneObject*> AllWithTag(std::string_view tag);
}  // namespace Objects

#include "engine/objects/Scene.h"
