/*
 * Takes components through their steps and removes them in two stages. Activate, Enable and
 * RunStarts bring a component up to `running`, the list that the update passes go over. Disable
 * only clears `live`; the list is swept at the end of RunLateUpdates. Condemn marks and queues,
 * RemoveCondemned runs the last steps and parks the memory, and FreeRemoved lets it go after
 * cleaning the lists. Flags are set before the step they belong to, so a step that calls back in
 * here finds them up to date.
 */
#include "engine/objects/Lifecycle.h"

#include "engine/objects/Scene.h"
#include "engine/objects/SceneObject.h"
#include "engine/time/Time.h"

namespace {
struct DelayedCall {
  // A Ref, so a call whose component has gone reads as empty and is swept out without help from
  // FreeRemoved.
  Ref<Component> component;
  std::string operation;
  double due;
  bool unscaled;
  int64_t frame;
};

// Raw pointers are safe in these lists: removed objects keep their memory until the frame is drawn, when the lists
// have been cleaned of them.
std::vector<Component*> starting;
std::vector<Component*> running;  // started and with an update step of their own
std::vector<SceneObject*> condemnedObjects;
std::vector<Component*> condemnedComponents;
std::vector<SceneObject*> sizeChecks;
std::vector<DelayedCall> delayedCalls;
std::vector<std::unique_ptr<SceneObject>> removedObjects;
std::vector<std::unique_ptr<Component>> removedComponents;

// Gathers a copy first, since the steps run over it may add or remove objects and components.
std::vector<Component*> ActiveComponents(const std::vector<SceneObject*>& roots) {
  std::vector<Component*> found;
  for (SceneObject* root : roots)
    root->Walk(false, [&](SceneObject& object) {
      for (Component* component : object.Components()) found.push_back(component);
      return true;
    });
  return found;
}
}  // namespace

std::string Lifecycle::Name(const Component& component) {
  return component.Class().name + " of " + component.object->Path();
}

void Lifecycle::Activate(const std::vector<SceneObject*>& roots) {
  auto components = ActiveComponents(roots);
  // An earlier one's step may have switched off, destroyed or already activated a later one.
  for (Component* component : components) {
    if (component->created || component->doomed || !component->object->IsActiveInHierarchy()) continue;
    component->created = true;
    Run(*component, [&] { component->Created(); });
  }
  // A pass of its own, so that an Enabled step can count on the Created steps of the whole tree.
  // Enable itself skips those switched off or doomed since.
  for (Component* component : components) Enable(*component);
}

void Lifecycle::Activate(Component& added) {
  added.created = true;
  Run(added, [&] { added.Created(); });
  Enable(added);
}

// Switching off and on again before the first Start puts a component into `starting` twice;
// RunStarts passes over the second entry because `started` is set by then.
void Lifecycle::Enable(Component& component) {
  if (component.live || !component.enabled || component.IsDoomed() || !component.object->IsActiveInHierarchy()) return;
  component.live = true;
  Transform::changes++;
  if (component.started)
    List(component);
  else
    starting.push_back(&component);
  // Whether a component has a SizeChanged of its own shows only once it has been called, so the
  // object is watched until RunSizeChecks knows.
  component.object->watchesSize = true;
  component.object->QueueSizeCheck();
  Run(component, [&] { component.Enabled(); });
}

void Lifecycle::Disable(Component& component) {
  if (!component.live) return;
  component.live = false;
  Transform::changes++;
  Run(component, [&] { component.Disabled(); });
}

// The object must already count as inactive when this is called, as components that are still
// active and not doomed are passed over.
void Lifecycle::Deactivate(SceneObject& root) {
  std::vector<Component*> components;
  root.Walk(true, [&](SceneObject& object) {
    for (Component* component : object.Components())
      if (component->created) components.push_back(component);
    return true;
  });
  for (Component* component : components) {
    if (component->object->IsActiveInHierarchy() && !component->doomed) continue;  // switched on again meanwhile
    Disable(*component);
    // Also for components that were not live: a routine needs an active object, not an enabled
    // component.
    component->StopRoutines();
  }
}

void Lifecycle::List(Component& component) {
  // A component switched off and on within a frame still stands in `running`; a second entry would
  // update it twice.
  if (component.listed) return;
  component.listed = true;
  running.push_back(&component);
}

void Lifecycle::RunStarts() {
  // The size is read anew each time, so what a Start activates starts in this same pass. One that
  // is off at its turn drops out, and Enable queues it again later.
  for (size_t i = 0; i < starting.size(); i++) {
    Component* component = starting[i];
    if (!component->live || component->started || component->IsDoomed()) continue;
    component->started = true;
    List(*component);
    Run(*component, [&] { component->Start(); });
  }
  starting.clear();
}

namespace {
template <class Step>
void ForRunning(Step step) {
  // Components listed during the pass wait for the next one. Access by index holds when the vector
  // grows, but not when entries are erased, so no step may call RunLateUpdates or FreeRemoved.
  size_t count = running.size();
  for (size_t i = 0; i < count; i++) step(*running[i]);
}
}  // namespace

void Lifecycle::RunUpdates() {
  ForRunning([](Component& component) {
    if (component.live && !(component.idle & Component::NoUpdate)) Run(component, [&] { component.Update(); });
  });
}

void Lifecycle::RunFixedUpdates() {
  ForRunning([](Component& component) {
    if (component.live && !(component.idle & Component::NoFixedUpdate))
      Run(component, [&] { component.FixedUpdate(); });
  });
}

void Lifecycle::RunLateUpdates() {
  ForRunning([](Component& component) {
    if (component.live && !(component.idle & Component::NoLateUpdate)) Run(component, [&] { component.LateUpdate(); });
  });
  constexpr auto idle = Component::NoUpdate | Component::NoLateUpdate | Component::NoFixedUpdate;
  // The mask is 1 + 2 + 4 = 7. A component with idle 3 stays, as its FixedUpdate may still do
  // something; one with 7 goes. Clearing `listed` lets Enable list it again.
  std::erase_if(running, [&](Component* component) {
    if (component->live && (component->idle & idle) != idle) return false;
    component->listed = false;
    return true;
  });
}

void Lifecycle::CallLater(Component& component, std::string operation, float seconds, bool unscaled) {
  double now = unscaled ? Time::running : Time::game;
  // At game time 10 a delay of 0.5 is due at 10.5. The frame is kept so that even a delay of 0
  // waits for a later frame.
  delayedCalls.push_back({&component, std::move(operation), now + seconds, unscaled, Time::frame});
}

void Lifecycle::CancelCalls(Component& component, std::string_view operation) {
  // Emptied, not erased, because an operation may cancel calls while RunDelayedCalls is going over
  // the list; that sweeps them out at its end.
  for (auto& call : delayedCalls)
    if (call.component == &component && (operation.empty() || call.operation == operation)) call.component = nullptr;
}

void Lifecycle::RunDelayedCalls() {
  size_t count = delayedCalls.size();
  for (size_t i = 0; i < count; i++) {
    if (delayedCalls[i].frame == Time::frame) continue;
    if (delayedCalls[i].due > (delayedCalls[i].unscaled ? Time::running : Time::game)) continue;
    // Taken out before it runs: the operation may add calls, and a growing vector moves its
    // entries.
    DelayedCall call = std::exchange(delayedCalls[i], {});
    if (call.component) Run(*call.component, [&] { call.component->Call(call.operation); });
  }
  std::erase_if(delayedCalls, [](auto& call) { return !call.component; });
}

void Lifecycle::Condemn(SceneObject& object) {
  // Whatever lies below a doomed object goes with it. A child condemned before its parent leaves
  // both queued, which RemoveCondemned settles by looking at `removed`.
  if (object.doomed) return;
  object.Walk(true, [](SceneObject& below) { return below.doomed = true; });
  condemnedObjects.push_back(&object);
}

void Lifecycle::Condemn(Component& component) {
  if (std::exchange(component.doomed, true)) return;
  condemnedComponents.push_back(&component);
}

void Lifecycle::Remove(SceneObject& object) {
  object.Walk(true, [](SceneObject& below) { return below.doomed = true; });
  std::vector<Component*> components;
  object.Walk(true, [&](SceneObject& below) {
    for (Component* component : below.Components()) components.push_back(component);
    return true;
  });
  // The whole tree is switched off before the first Destroyed, and Refs into it hold until the
  // last one has run, so these steps can still reach their neighbours.
  for (Component* component : components) Disable(*component);
  for (Component* component : components) component->StopRoutines();
  for (Component* component : components)
    if (std::exchange(component->created, false)) Run(*component, [&] { component->Destroyed(); });
  object.Place(nullptr);
  // Walks the tree anew instead of using the list above, to catch components that those steps have
  // added.
  object.Walk(true, [](SceneObject& below) {
    for (Component* component : below.Components()) {
      component->doomed = true;
      component->Forget();
    }
    below.Forget();
    return below.removed = true;
  });
  removedObjects.emplace_back(&object);
}

void Lifecycle::Remove(Component& component) {
  Disable(component);
  component.StopRoutines();
  if (std::exchange(component.created, false)) Run(component, [&] { component.Destroyed(); });
  auto& siblings = component.object->components;
  for (auto own = siblings.begin(); own != siblings.end(); ++own) {
    if (own->get() != &component) continue;
    component.Forget();
    // Moved out before the erase, which would otherwise free the component while lists still point
    // to it.
    removedComponents.push_back(std::move(*own));
    siblings.erase(own);
    return;
  }
}

void Lifecycle::StartNewAndRemoveCondemned() {
  // Objects may create and destroy others in these steps, but not for ever.
  for (int round = 0; round < 1000; round++) {
    if (starting.empty() && condemnedObjects.empty() && condemnedComponents.empty()) return;
    RunStarts();
    RemoveCondemned();
  }
  Log::Error("objects keep creating and destroying one another");
}

void Lifecycle::RemoveCondemned() {
  // What these removals condemn lands in the fresh list and waits for the next call.
  for (SceneObject* object : std::exchange(condemnedObjects, {}))
    if (!object->removed) Remove(*object);
  for (Component* component : std::exchange(condemnedComponents, {}))
    if (!component->object->removed) Remove(*component);
}

void Lifecycle::CheckSize(SceneObject& object) { sizeChecks.push_back(&object); }

bool Lifecycle::RunSizeChecks() {
  if (sizeChecks.empty()) return false;
  // What a callback changes is still reported in this frame.
  for (size_t i = 0; i < sizeChecks.size() && i < 100000; i++) {
    SceneObject& object = *sizeChecks[i];
    // Cleared before the callbacks, so that a SizeChanged which alters this very object can queue
    // it again.
    object.sizeCheckQueued = false;
    if (object.removed || object.transform.Size() == object.reportedSize) continue;
    object.reportedSize = object.transform.Size();
    bool watched = false;
    for (Component* component : object.Components()) {
      if (component->live && !(component->idle & Component::NoSizeChanged))
        Run(*component, [&] { component->SizeChanged(); });
      // A component that was not live has not been asked now; unless its bit was set earlier, the
      // object stays watched.
      watched |= !(component->idle & Component::NoSizeChanged);
    }
    object.watchesSize = watched;
  }
  sizeChecks.clear();
  return true;
}

void Lifecycle::FreeRemoved() {
  if (removedObjects.empty() && removedComponents.empty()) return;
  auto gone = [](Component* component) { return component->doomed; };
  std::erase_if(running, gone);
  std::erase_if(starting, gone);
  std::erase_if(sizeChecks, [](SceneObject* object) { return object->removed; });
  std::erase_if(condemnedObjects, [](SceneObject* object) { return object->removed; });
  std::erase_if(condemnedComponents, [](Component* component) { return component->object->removed; });
  // Destructors may destroy further objects.
  auto objects = std::exchange(removedObjects, {});
  // Both locals are freed on return. What destructors remove meanwhile goes into the emptied lists
  // and stays until the next call.
  auto components = std::exchange(removedComponents, {});
}
