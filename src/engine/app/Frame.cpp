#include "engine/app/Frame.h"

#include <algorithm>
#include <vector>

#include "engine/log/Guard.h"
#include "engine/objects/Lifecycle.h"
#include "engine/objects/Routine.h"
#include "engine/objects/Scene.h"
#include "engine/time/Time.h"

namespace {
struct Entry {
  Frame::Step step;
  int rank;
  std::function<void()> run;
};

std::vector<Entry>& Hooks() {
  static std::vector<Entry> hooks;  // filled while the program's static objects are made
  return hooks;
}

void RunHooks(Frame::Step step) {
  for (Entry& hook : Hooks())
    if (hook.step == step) Guard(hook.run);
}

// As many steps of equal length as game time asks for.
void RunFixedSteps() {
  static double done = 0;
  float frameDelta = Time::delta;
  const float step = Time::delta = Time::fixedStep;
  for (; done + step <= Time::game; done += step) {
    Lifecycle::RunFixedUpdates();
    RunHooks(Frame::Step::Fixed);
    Routines::RunFixed();
  }
  Time::delta = frameDelta;
}
}  // namespace

Frame::Hook::Hook(Step step, std::function<void()> run, int rank) {
  auto& hooks = Hooks();
  auto place = std::find_if(hooks.begin(), hooks.end(), [&](Entry& other) { return other.rank > rank; });
  hooks.insert(place, {step, rank, std::move(run)});
}

void Frame::Run(float seconds) {
  // After a hitch the game goes on where it was instead of leaping ahead.
  constexpr float longest = 0.1f;
  Time::frame++;
  Time::running += seconds;
  Time::unscaledDelta = std::min(seconds, longest);
  Time::delta = Time::unscaledDelta * Time::scale;
  Time::game += Time::delta;

  Scenes::RunRequests();
  RunHooks(Step::Events);
  Lifecycle::RunStarts();
  RunFixedSteps();
  Lifecycle::RunUpdates();
  Routines::RunFrame();
  Lifecycle::RunDelayedCalls();
  RunHooks(Step::Tweens);
  Lifecycle::RunLateUpdates();
  Lifecycle::StartNewAndRemoveCondemned();
  RunHooks(Step::Layout);
  for (int round = 0; round < 10 && Lifecycle::RunSizeChecks(); round++) RunHooks(Step::Layout);
  Lifecycle::FreeRemoved();  // a scene that was left makes room for the next one's pictures
  RunHooks(Step::Drawing);
  Routines::RunEndOfFrame();
  Lifecycle::RemoveCondemned();
  Lifecycle::FreeRemoved();
  RunHooks(Step::Flush);
}

void Frame::End() {
  Scenes::Clear();
  Lifecycle::FreeRemoved();
  RunHooks(Step::Flush);
}
