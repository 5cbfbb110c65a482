/*
 * Keeps the tree of objects: who is whose child, which scene a root belongs to, and when a move or
 * a switch must start or stop components. Only a root carries a scene pointer, and an object whose
 * root has none, such as a template, never counts as active. Place does the bare relinking and
 * runs no component steps; SetParent and Instantiate then enter a root into a scene and call
 * Lifecycle where the active state asks for it. Copies are built and relinked outside every scene,
 * so their components start only after the finished copy is placed.
 */
#include "engine/objects/SceneObject.h"

#include "engine/log/Log.h"
#include "engine/objects/Lifecycle.h"
#include "engine/objects/Scene.h"

SceneObject* SceneObject::Create(std::string name, SceneObject* parent) {
  auto* object = new SceneObject(std::move(name));
  object->Place(parent);
  if (!parent) {
    object->scene = &Scenes::Active();
    object->scene->roots.push_back(object);
  }
  return object;
}

// Children go with their parent. Nothing is unlinked from a parent or scene here, which keeps the
// loop valid while children are deleted but leaves the unlinking to the caller.
SceneObject::~SceneObject() {
  for (SceneObject* child : children) delete child;
}

SceneObject* SceneObject::Copy(Copies& copies) const {
  auto* copy = new SceneObject(name);
  copy->tag = tag;
  copy->layer = layer;
  copy->active = active;
  Transform* place = &copy->transform;
  place->anchorMin = transform.anchorMin;
  place->anchorMax = transform.anchorMax;
  place->pivot = transform.pivot;
  place->anchoredPosition = transform.anchoredPosition;
  place->sizeDelta = transform.sizeDelta;
  place->z = transform.z;
  place->rotation = transform.rotation;
  place->scale = transform.scale;
  copies[this] = copy;
  for (auto& component : components) {
    if (component->doomed) continue;
    const ClassInfo& info = component->Class();
    // The copy has no scene yet, so Add runs no step before the fields are filled.
    Component* twin = copy->Add(info);
    twin->enabled = component->enabled;
    copies[component.get()] = twin;
    for (const Member& member : info.members)
      if (!member.computed) member.Copy(dynamic_cast<const void*>(component.get()), dynamic_cast<void*>(twin));
  }
  for (SceneObject* child : children) {
    if (child->doomed) continue;
    SceneObject* twin = child->Copy(copies);
    twin->parent = copy;
    copy->children.push_back(twin);
  }
  return copy;
}

SceneObject* SceneObject::CopyLinked(Copies& copies) const {
  SceneObject* copy = Copy(copies);
  // References can be redirected only after the whole tree is copied: a component in the first
  // child may point at one in the second, whose twin enters `copies` later.
  for (auto& [original, twin] : copies)
    if (auto* component = dynamic_cast<Component*>(twin))
      for (const Member& member : component->Class().members)
        if (!member.computed) member.Relink(dynamic_cast<void*>(component), copies);
  return copy;
}

SceneObject* SceneObject::Instantiate(SceneObject* newParent, std::optional<bool> startActive) const {
  Copies copies;
  SceneObject* copy = CopyLinked(copies);
  // Set before the activation test below, so a copy that is to start inactive runs no steps here.
  if (startActive) copy->active = *startActive;
  copy->Place(newParent);
  if (!newParent) {
    copy->scene = &Scenes::Active();
    copy->scene->roots.push_back(copy);
  }
  if (copy->IsActiveInHierarchy()) Lifecycle::Activate({copy});
  return copy;
}

bool SceneObject::IsActiveInHierarchy() const {
  const SceneObject* at = this;
  for (; at->parent; at = at->parent)
    if (!at->active) return false;
  return at->active && at->scene;
}

void SceneObject::SetActive(bool value) {
  if (active == value) return;
  // The state in the hierarchy is compared before and after because the object's own switch may
  // not matter: below an inactive parent, turning it on or off runs no steps.
  bool was = IsActiveInHierarchy();
  active = value;
  Transform::changes++;
  if (!was && IsActiveInHierarchy()) Lifecycle::Activate({this});
  if (was) Lifecycle::Deactivate(*this);
}

// Moves it below the new parent, or, with none, out of every tree and scene.
void SceneObject::Place(SceneObject* newParent) {
  // The old links are cut while `parent` and `scene` still name them. The object becomes the last
  // child of its new parent; a caller that passes none must enter it into a scene itself.
  if (parent) std::erase(parent->children, this);
  if (scene) std::erase(scene->roots, this);
  scene = nullptr;
  parent = newParent;
  if (parent) parent->children.push_back(this);
  transform.Changed();
  Transform::changes++;
}

void SceneObject::SetParent(SceneObject* newParent, Keep keep) {
  if (newParent == parent) return;
  if (newParent && newParent->IsBelow(this)) {
    Log::Error(Path() + " cannot go below itself");
    return;
  }
  // World values and the home scene depend on the old parents, so they are read before Place cuts
  // the link.
  bool was = IsActiveInHierarchy();
  Vec3 position = transform.Position();
  float rotation = transform.Rotation();
  Vec2 scale = transform.WorldScale(), size = transform.Size();
  ::Scene* home = Scene();
  Place(newParent);
  if (!newParent) {
    scene = home ? home : &Scenes::Active();
    scene->roots.push_back(this);
  }
  if (keep == Keep::World) {
    Vec2 outer = newParent ? newParent->transform.WorldScale() : Vec2{1, 1};
    // A world scale of 2 below an outer scale of 4 gives a local scale of 0.5. Below an outer
    // scale of 0 no local value could restore it, so 0 stands in for the division.
    auto ratio = [](float own, float outer) { return outer == 0 ? 0 : own / outer; };
    transform.SetLocalScale({ratio(scale.x, outer.x), ratio(scale.y, outer.y), transform.LocalScale().z});
    transform.SetRotation(rotation);
    transform.SetSize(size);
    transform.SetPosition(position);
  }
  // A move between two active parents runs no steps, only a real change of state does.
  bool now = IsActiveInHierarchy();
  if (now && !was) Lifecycle::Activate({this});
  if (was && !now) Lifecycle::Deactivate(*this);
}

namespace {
template <class List>
size_t IndexIn(const List& list, const SceneObject* object) {
  return std::find(list.begin(), list.end(), object) - list.begin();
}
}  // namespace

size_t SceneObject::SiblingIndex() const {
  if (parent) return IndexIn(parent->children, this);
  return scene ? IndexIn(scene->roots, this) : 0;
}

void SceneObject::SetSiblingIndex(size_t index) {
  if (!parent && !scene) return;
  auto& siblings = parent ? parent->children : scene->roots;
  // The index counts places after the removal: moving A to 1 in A, B, C leaves B, C and gives B,
  // A, C. An index of 9 is cut to 2, the end.
  std::erase(siblings, this);
  siblings.insert(siblings.begin() + std::min(index, siblings.size()), this);
  Transform::changes++;
}

bool SceneObject::IsBelow(const SceneObject* other) const {
  for (const SceneObject* at = this; at; at = at->parent)
    if (at == other) return true;
  return false;
}

SceneObject* SceneObject::Root() {
  SceneObject* at = this;
  while (at->parent) at = at->parent;
  return at;
}

std::string SceneObject::Path() const { return parent ? parent->Path() + "/" + name : name; }

Component* SceneObject::Add(const ClassInfo& info) {
  if (!info.create) {
    Log::Error(info.name + " is no component that can be added");
    return nullptr;
  }
  components.emplace_back(info.create());
  Component* component = components.back().get();
  component->object = this;
  if (IsActiveInHierarchy()) Lifecycle::Activate(*component);
  return component;
}

Component* SceneObject::Get(std::string_view className) const {
  for (auto& component : components)
    if (component->Class().Is(className)) return component.get();
  return nullptr;
}

std::vector<Component*> SceneObject::Components() const {
  std::vector<Component*> all;
  for (auto& component : components) all.push_back(component.get());
  return all;
}

SceneObject* SceneObject::Find(std::string_view path) const {
  size_t slash = path.find('/');
  for (SceneObject* child : children) {
    if (child->name != path.substr(0, slash)) continue;
    // With two children named Panel, "Panel/Title" goes on to the second when the first has no
    // Title.
    SceneObject* found = slash == path.npos ? child : child->Find(path.substr(slash + 1));
    if (found) return found;
  }
  return nullptr;
}

bool SceneObject::Send(std::string_view operation, const std::any& argument) {
  bool known = false;
  // Components returns a copy of the list, so an operation may add components without upsetting
  // the loop; those added meanwhile are not called.
  for (Component* component : Components()) {
    if (component->doomed && removed) continue;
    known = known || component->Class().FindHandler(operation);
    Lifecycle::Run(*component, [&] { component->Call(operation, argument); });
  }
  return known;
}

void SceneObject::Destroy() { Lifecycle::Condemn(*this); }

void SceneObject::DestroyChildren() {
  for (SceneObject* child : std::vector(children)) child->Destroy();
}

void SceneObject::DestroyNow() {
  if (!removed) Lifecycle::Remove(*this);
}

void SceneObject::Destroy(Component* component) {
  if (component) Lifecycle::Condemn(*component);
}

void SceneObject::Survive() {
  if (parent || !scene) return;
  // The root changes lists directly instead of through Place and never leaves the hierarchy, so no
  // component step is needed.
  std::erase(scene->roots, this);
  scene = &Scenes::Survivors();
  scene->roots.push_back(this);
}

Scene* SceneObject::Scene() const {
  const SceneObject* at = this;
  while (at->parent) at = at->parent;
  return at->scene;
}

void SceneObject::QueueSizeCheck() {
  // While a check is queued, further calls add nothing.
  if (std::exchange(sizeCheckQueued, true)) return;
  Lifecycle::CheckSize(*this);
}

SceneObject* Objects::Find(std::string_view path) {
  size_t slash = path.find('/');
  std::string_view first = path.substr(0, slash);
  for (::Scene* scene : Scenes::Loaded())
    for (SceneObject* root : scene->Roots()) {
      SceneObject* found = nullptr;
      // The walk skips inactive trees when looking for the first name, but the rest of the path
      // may lead to inactive children. A match whose remaining path leads nowhere does not end the
      // search.
      root->Walk(false, [&](SceneObject& object) {
        if (object.name != first) return true;
        found = slash == path.npos ? &object : object.Find(path.substr(slash + 1));
        return !found;
      });
      if (found) return found;
    }
  return nullptr;
}

std::vector<SceneObject*> Objects::AllWithTag(std::string_view tag) {
  std::vector<SceneObject*> found;
  for (::Scene* scene : Scenes::Loaded())
    for (SceneObject* root : scene->Roots())
      root->Walk(false, [&](SceneObject& object) {
        if (object.tag == tag) found.push_back(&object);
        return true;
      });
  return found;
}

SceneObject* Objects::WithTag(std::string_view tag) {
  auto all = AllWithTag(tag);
  return all.empty() ? nullptr : all.front();
}
