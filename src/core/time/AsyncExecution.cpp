#include "core/time/AsyncExecution.h"

Routine AsyncExecution::Async(Action callback, float when) {
  co_await Seconds{when};
  callback();
}

Routine AsyncExecution::AfterFrames(int frames, std::function<void()> action) {
  for (; frames > 0; frames--) co_await NextFrame{};
  action();
}

void AsyncExecution::StopAllExecution() {
  if (InstanceExists()) Instance()->HaltActions();
}

REGISTER(AsyncExecution, Component);
