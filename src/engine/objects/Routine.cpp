/*
 * Holds suspended coroutines and resumes them when their wait is over. A co_await that has to wait
 * leads to Begin, which files the state in the list for its kind or with the routine it waits for;
 * the Run functions and Finish resume it from there. A coroutine's frame is freed at its own end
 * or after Stop, but not while it runs.
 */
#include "engine/objects/Routine.h"

#include "engine/log/Guard.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "engine/time/Time.h"

namespace {
using Kind = Routines::Wait::Kind;

struct Entry {
  std::shared_ptr<RoutineState> state;
  Routines::Wait wait;
  int64_t frame;
};
std::vector<Entry> frameWaits, fixedWaits, endWaits;
std::vector<std::shared_ptr<RoutineState>> stoppedInside;  // stopped while they ran; they end at their next wait

void Resume(const std::shared_ptr<RoutineState>& state) {
  if (state->finished || state->stopped) return;
  state->running = true;
  state->handle.resume();
}

bool IsOver(const Entry& entry) {
  // Even a wait of 0 seconds, or a condition that already holds, lasts until a later frame.
  if (entry.frame == Time::frame) return false;
  switch (entry.wait.kind) {
    case Kind::Game:
      return Time::game >= entry.wait.until;
    case Kind::Real:
      return Time::running >= entry.wait.until;
    case Kind::Condition: {
      bool over = false;
      Guard([&] { over = entry.wait.condition(); });
      return over;
    }
    default:
      return true;
  }
}

// Resumes those whose wait is over; waits begun meanwhile queue up behind the ones that stay.
void Run(std::vector<Entry>& waits) {
  for (auto& state : std::exchange(stoppedInside, {}))
    if (state->handle) state->handle.destroy();
  auto present = std::exchange(waits, {});
  std::vector<Entry> staying;
  for (Entry& entry : present) {
    if (entry.state->stopped) continue;
    if (IsOver(entry))
      Resume(entry.state);
    else
      staying.push_back(std::move(entry));
  }
  staying.insert(staying.end(), std::make_move_iterator(waits.begin()), std::make_move_iterator(waits.end()));
  waits = std::move(staying);
}
}  // namespace

void Routine::Stop() {
  if (state) Routines::Stop(state);
}

void Routines::Begin(std::shared_ptr<RoutineState> state, Wait wait) {
  state->running = false;
  // Stop came while the coroutine ran, so its frame is put aside for the next RunFrame to destroy.
  // A routine begun on an inactive object comes this way too, before its first line.
  if (state->stopped) {
    stoppedInside.push_back(std::move(state));
    return;
  }
  if (wait.kind == Kind::Routine) {
    wait.routine->waiting.push_back(std::move(state));
    return;
  }
  // A length becomes a point in time: 0.5 at game time 10 ends at 10.5.
  if (wait.kind == Kind::Game) wait.until += Time::game;
  if (wait.kind == Kind::Real) wait.until += Time::running;
  auto& waits = wait.kind == Kind::EndOfFrame ? endWaits : wait.kind == Kind::Fixed ? fixedWaits : frameWaits;
  waits.push_back({std::move(state), std::move(wait), Time::frame});
}

void Routines::RunFrame() { Run(frameWaits); }

void Routines::RunFixed() {
  // Without a look at the frame, so a wait can end in the frame it began in. One begun during this
  // pass goes into the fresh list, for the next step.
  for (Entry& entry : std::exchange(fixedWaits, {})) Resume(entry.state);
}

void Routines::RunEndOfFrame() {
  for (Entry& entry : std::exchange(endWaits, {})) Resume(entry.state);
}

std::shared_ptr<RoutineState> Routines::Enter(Component* owner) {
  auto state = std::make_shared<RoutineState>();
  state->owner = owner;
  if (MayRun(owner)) {
    // Swept whenever a routine begins, or the list would grow with each one.
    std::erase_if(owner->routines, [](auto& other) { return other->finished || other->stopped; });
    owner->routines.push_back(state);
  }
  return state;
}

bool Routines::MayRun(const Component* owner) {
  return owner->object && !owner->IsDoomed() && owner->object->IsActiveInHierarchy();
}

void Routines::Finish(const std::shared_ptr<RoutineState>& state) {
  state->finished = true;
  // Also reached after an exception, so those waiting go on either way.
  for (auto& other : std::exchange(state->waiting, {})) Resume(other);
}

void Routines::Stop(const std::shared_ptr<RoutineState>& state) {
  if (state->finished || state->stopped) return;
  state->stopped = true;
  // Entries left in the wait lists are skipped through `stopped`.
  if (!state->running && state->handle) state->handle.destroy();
}

// Only for use inside a catch handler, as a bare throw needs a current exception.
void Routines::ReportException() {
  Guard([] { throw; });
}
