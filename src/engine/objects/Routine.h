#pragma once

#include <coroutine>
#include <functional>
#include <memory>
#include <type_traits>
#include <vector>

#include "engine/objects/Ref.h"

class Component;

// One routine under way: kept by the component it belongs to and by whatever it waits for.
struct RoutineState {
  std::coroutine_handle<> handle;
  Component* owner = nullptr;
  bool running = true;
  bool finished = false;
  bool stopped = false;
  std::vector<std::shared_ptr<RoutineState>> waiting;  // routines that wait for this one's end
};

// Something that takes time: a coroutine member function of a component (or a lambda or function that takes the
// component first). It runs at once up to its first wait, and ends for good when its object is switched off or goes.
//
//   Routine Bell::Ring() {
//     co_await Seconds(0.5f);
//     sound->Play();
//   }
class Routine {
 public:
  struct promise_type;
  void Stop();
  bool IsRunning() const { return state && !state->finished && !state->stopped; }

 private:
  friend class Routines;
  explicit Routine(std::shared_ptr<RoutineState> state) : state(std::move(state)) {}
  std::shared_ptr<RoutineState> state;
};

// What a routine can wait for.
struct NextFrame {};
struct EndOfFrame {};  // updates, layout and the picture are done
struct FixedStep {};   // the next one
struct Seconds {
  float seconds;
};  // of game time; 0 is the next frame
struct RealSeconds {
  float seconds;
};
struct Until {
  std::function<bool()> condition;
};  // asked once a frame, from the next one on

// The list of waits, in the order in which they began; the frame loop runs it.
class Routines {
 public:
  struct Wait {
    enum class Kind { Frame, EndOfFrame, Fixed, Game, Real, Condition, Routine } kind;
    double until = 0;
    std::function<bool()> condition;
    std::shared_ptr<RoutineState> routine;
  };
  static void Begin(std::shared_ptr<RoutineState> state, Wait wait);
  static void RunFrame();
  static void RunFixed();
  static void RunEndOfFrame();

  static std::shared_ptr<RoutineState> Enter(Component* owner);  // a routine begins
  static bool MayRun(const Component* owner);
  static void Finish(const std::shared_ptr<RoutineState>& state);
  static void Stop(const std::shared_ptr<RoutineState>& state);
  static void ReportException();
  static const std::shared_ptr<RoutineState>& StateOf(const Routine& routine) { return routine.state; }
};

struct Routine::promise_type {
  std::shared_ptr<RoutineState> state;

  // The coroutine's own arguments arrive here: the component comes first, or second behind a lambda.
  template <class First, class... Rest>
  promise_type(First& first, Rest&... rest) : state(Routines::Enter(Owner(first, rest...))) {}
  ~promise_type() { state->handle = nullptr; }

  Routine get_return_object() {
    state->handle = std::coroutine_handle<promise_type>::from_promise(*this);
    return Routine(state);
  }

  // On an inactive object nothing starts.
  struct InitialWait {
    std::shared_ptr<RoutineState> state;
    bool await_ready() { return Routines::MayRun(state->owner); }
    void await_suspend(std::coroutine_handle<>) {
      state->stopped = true;
      Routines::Begin(state, {Routines::Wait::Kind::Frame});
    }
    void await_resume() {}
  };
  InitialWait initial_suspend() { return {state}; }
  std::suspend_never final_suspend() noexcept {
    Routines::Finish(state);
    return {};
  }
  void return_void() {}
  void unhandled_exception() { Routines::ReportException(); }

  struct Waiter {
    std::shared_ptr<RoutineState> state;
    Routines::Wait wait;
    bool ready = false;
    bool await_ready() { return ready; }
    void await_suspend(std::coroutine_handle<>) { Routines::Begin(std::move(state), std::move(wait)); }
    void await_resume() {}
  };
  using Kind = Routines::Wait::Kind;
  Waiter await_transform(NextFrame) { return {state, {Kind::Frame}}; }
  Waiter await_transform(EndOfFrame) { return {state, {Kind::EndOfFrame}}; }
  Waiter await_transform(FixedStep) { return {state, {Kind::Fixed}}; }
  Waiter await_transform(Seconds wait) { return {state, {Kind::Game, wait.seconds}}; }
  Waiter await_transform(RealSeconds wait) { return {state, {Kind::Real, wait.seconds}}; }
  Waiter await_transform(Until wait) { return {state, {Kind::Condition, 0, std::move(wait.condition)}}; }
  Waiter await_transform(const Routine& other) {
    return {state, {Kind::Routine, 0, {}, Routines::StateOf(other)}, !other.IsRunning()};
  }

 private:
  template <class First, class... Rest>
  static Component* Owner(First& first, Rest&... rest) {
    if constexpr (std::is_convertible_v<std::remove_cvref_t<First>*, Component*>)
      return &first;
    else if constexpr (std::is_pointer_v<std::remove_cvref_t<First>>)
      return first;
    else
      return Owner(rest...);
  }
};
