#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/log/Guard.h"
#include "engine/log/LogContext.h"

class Component;
class SceneObject;

// Runs the steps of scene objects in the order that the game relies on: over a whole tree first all created, then all
// enabled, then all start steps, each in hierarchy order.
class Lifecycle {
 public:
  static void Activate(const std::vector<SceneObject*>& roots);
  static void Activate(Component& added);
  static void Deactivate(SceneObject& root);
  static void Enable(Component& component);
  static void Disable(Component& component);
  static void Condemn(SceneObject& object);
  static void Condemn(Component& component);
  static void Remove(SceneObject& object);
  static void CheckSize(SceneObject& object);
  static void CallLater(Component& component, std::string operation, float seconds, bool unscaled);
  static void CancelCalls(Component& component, std::string_view operation);

  // The frame's steps.
  static void RunStarts();
  static void RunUpdates();
  static void RunFixedUpdates();
  static void RunLateUpdates();
  static void RunDelayedCalls();
  static void StartNewAndRemoveCondemned();
  static void RemoveCondemned();
  static bool RunSizeChecks();  // false when there was nothing to check
  static void FreeRemoved();

  // Runs a step or operation of the component. An exception ends only that, and the log tells whose it was.
  template <class Step>
  static void Run(const Component& component, Step step) {
    try {
      step();
    } catch (...) {
      LogContext context(Name(component));
      Guard([] { throw; });
    }
  }

 private:
  static std::string Name(const Component& component);
  static void Remove(Component& component);
  static void List(Component& component);
};
