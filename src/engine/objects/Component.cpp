/*
 * Connects a component with Lifecycle, which carries out enabling and delayed calls, and with its
 * class table, through which operations are called by name.
 */
#include "engine/objects/Component.h"

#include "engine/objects/Lifecycle.h"
#include "engine/objects/SceneObject.h"

Transform& Component::transform() const { return object->transform; }

void Component::SetEnabled(bool value) {
  if (enabled == value) return;
  enabled = value;
  // Until the component is created only the flag is kept, and Lifecycle is not told.
  if (!created) return;
  if (enabled)
    Lifecycle::Enable(*this);
  else
    Lifecycle::Disable(*this);
}

bool Component::IsDoomed() const { return doomed || (object && object->IsDoomed()); }

// The object's exact class must be registered, since the result is dereferenced.
const ClassInfo& Component::Class() const { return *ClassInfo::Find(typeid(*this)); }

bool Component::Call(std::string_view operation, const std::any& argument) {
  const Handler* handler = Class().FindHandler(operation);
  if (!handler) return false;
  // Handler offsets count from the start of the complete object. dynamic_cast to void* gives that
  // start, which may differ from `this`.
  handler->call(static_cast<char*>(dynamic_cast<void*>(this)) + handler->offset, argument);
  return true;
}

void Component::CallLater(std::string operation, float seconds, Clock clock) {
  Lifecycle::CallLater(*this, std::move(operation), seconds, clock == Clock::Unscaled);
}

void Component::CancelCalls(std::string_view operation) { Lifecycle::CancelCalls(*this, operation); }

void Component::StopRoutines() {
  // The list is emptied first, so a stopping routine that changes `routines` does not disturb the
  // loop.
  for (auto& routine : std::exchange(routines, {})) Routines::Stop(routine);
}
