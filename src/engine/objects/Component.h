#pragma once

#include <any>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/objects/ClassInfo.h"
#include "engine/objects/Ref.h"
#include "engine/objects/Routine.h"

class SceneObject;
class Transform;

// What gives a scene object its looks and behaviour. The engine calls the steps below; an own class overrides those it
// needs. On or below an inactive object no step runs, but fields can be set and operations called at any time.
class Component : public Tracked {
 public:
  SceneObject* object = nullptr;  // set before any step
  Transform& transform() const;

  bool IsEnabled() const { return enabled; }
  void SetEnabled(bool value);
  bool IsActiveAndEnabled() const { return live; }
  bool IsDoomed() const;  // it, or an object above it, goes in this frame

  const ClassInfo& Class() const;
  // Runs the operation of that name from the class's table; false when there is none.
  bool Call(std::string_view operation, const std::any& argument = {});

  // Runs an operation by name after a while. It outlives switching off and ends with the object.
  enum class Clock { Game, Unscaled };
  void CallLater(std::string operation, float seconds, Clock clock = Clock::Game);
  void CancelCalls(std::string_view operation = {});  // without a name all of this component's

  void StopRoutines();

 protected:
  virtual void Created() {}                    // once, when the object first becomes active
  virtual void Enabled() {}                    // whenever object and component are both switched on
  virtual void Start() {}                      // once, before the first frame
  virtual void Update() { idle |= NoUpdate; }  // every frame; a class without its own is not asked again
  virtual void LateUpdate() { idle |= NoLateUpdate; }
  virtual void FixedUpdate() { idle |= NoFixedUpdate; }
  virtual void SizeChanged() { idle |= NoSizeChanged; }  // in the frame's layout step
  virtual void Disabled() {}
  virtual void Destroyed() {}  // only after it was created

 private:
  friend class SceneObject;
  friend class Lifecycle;
  friend class Routines;
  enum : unsigned char { NoUpdate = 1, NoLateUpdate = 2, NoFixedUpdate = 4, NoSizeChanged = 8 };

  bool enabled = true;
  bool created = false, live = false, started = false, doomed = false, listed = false;
  unsigned char idle = 0;
  std::vector<std::shared_ptr<RoutineState>> routines;
};
