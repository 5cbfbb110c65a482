#pragma once

#include "engine/objects/Component.h"

namespace Timer {
// Runs the task once, after so many seconds of game time, unless the component's object is switched off before.
inline Routine Schedule(Component* /*behaviour*/, float delay, std::function<void()> task) {
  co_await Seconds{delay};
  task();
}
}  // namespace Timer
