#pragma once

#include <functional>
#include <memory>
#include <type_traits>
#include <vector>

#include "engine/motion/Ease.h"
#include "engine/objects/Callback.h"
#include "engine/objects/Routine.h"
#include "engine/values/Geometry.h"

enum class Loop { Restart, YoYo };

// What a tween does and how far it is; shared by its handles and by whatever runs it.
class TweenState {
 public:
  enum class Moment { Start, Step, Complete };
  struct Listener {
    Moment moment;
    Action call;
  };

  explicit TweenState(Tracked* target, float seconds) : target(target), seconds(seconds) {}
  virtual ~TweenState() = default;

  bool Endless() const { return loops < 0 && seconds > 0; }  // repeating nothing for ever would never return
  double Length() const { return delay + double(seconds) * std::max(loops, 1); }
  bool Alive() const { return !killed && !target.Gone(); }
  bool Ended() const { return !Alive() || (at >= Length() && !Endless()); }
  void Seek(double time);
  virtual void Rewind() = 0;  // back to the start, silently
  virtual void KillFor(const Tracked* object);

  Ref<Tracked> target;
  float seconds;  // of one round
  float delay = 0;
  int loops = 1;
  Loop loop = Loop::Restart;
  Ease ease = Ease::QuadOut;
  bool unscaled = false, paused = false, killed = false;
  bool nested = false;  // a sequence runs it
  double at = -1;       // seconds since its beginning, the delay included; negative before
  std::vector<Listener> listeners;

 protected:
  virtual void Begin() = 0;  // takes the starting value
  virtual void Move(int round, float part) = 0;
  float RoundEnd(int round) const { return loop == Loop::YoYo && round % 2 ? 0 : 1; }
  bool begun = false;

 private:
  void Tell(Moment moment);
};

// A value on its way: where it is after each part of the time, planned when it sets out.
template <class T>
using TweenPlan = std::function<std::function<T(float part)>(T from, float seconds)>;

template <class T>
class ValueTween final : public TweenState {
 public:
  ValueTween(Tracked* target, std::function<T()> get, std::function<void(T)> set, TweenPlan<T> plan, float seconds)
      : TweenState(target, seconds), get(std::move(get)), set(std::move(set)), plan(std::move(plan)) {}
  void Rewind() override {
    if (begun && !target.Gone()) set(way(0));
    at = -1;
  }

 private:
  void Begin() override { way = plan(get(), seconds); }
  void Move(int, float part) override { set(way(part)); }

  std::function<T()> get;
  std::function<void(T)> set;
  TweenPlan<T> plan;
  std::function<T(float)> way;
};

// What a starting value, or the function that reads it, makes a tween of.
template <class From>
using TweenStart = std::remove_cvref_t<
    typename std::conditional_t<std::is_invocable_v<From>, std::invoke_result<From>, std::type_identity<From>>::type>;
// A field that watches its value counts as that value.
template <class T>
struct TweenPlain : std::type_identity<T> {};
template <class T>
requires requires { typename T::Value; }
struct TweenPlain<T> : std::type_identity<typename T::Value> {};
template <class From>
using TweenValue = std::conditional_t<std::is_arithmetic_v<typename TweenPlain<TweenStart<From>>::type>, float,
                                      typename TweenPlain<TweenStart<From>>::type>;

// A value that changes over time, from the next frame on. This is a handle: it may be kept past the tween's end, and
// dropping it stops nothing.
//
//   Tween::To(image, [=] { return image->alpha; }, [=](float a) { image->alpha = a; }, 0.f, 0.3f)
//       .Delay(0.2f)
//       .OnComplete(this, &Gift::Hide);
//
// It ends silently when `target` goes. A callback with an owner is skipped once that has gone; give one whenever the
// callback needs an object other than the target.
class Tween {
 public:
  Tween() = default;
  static Tween Ended();  // for a target that is missing, with a line in the log

  // `from` is a value, or a function that gives the value at the real start. `to` is one too, or a function that turns
  // the starting value into the last one.
  template <class From, class Set, class End>
  static Tween To(Tracked* target, From from, Set set, End to, float seconds) {
    using T = TweenValue<From>;
    return Along<From, Set, TweenPlan<T>>(target, std::move(from), std::move(set), Straight<T>(std::move(to)), seconds);
  }

  // Along a way of another shape, such as those of Ways.h.
  template <class From, class Set, class Plan>
  static Tween Along(Tracked* target, From from, Set set, Plan plan, float seconds) {
    using T = TweenValue<From>;
    std::function<T()> get;
    if constexpr (std::is_invocable_v<From>)
      get = std::move(from);
    else
      get = [from] { return T(from); };
    Tween tween(std::make_shared<ValueTween<T>>(target, std::move(get), std::move(set), std::move(plan), seconds));
    if constexpr (requires { Plan::ease; }) tween.state->ease = Plan::ease;
    return tween;
  }

  Tween& Ease(::Ease ease) { return state->ease = ease, *this; }
  Tween& Delay(float seconds) { return state->delay = seconds, *this; }
  Tween& Loops(int count, Loop loop = Loop::Restart) { return state->loops = count, state->loop = loop, *this; }
  Tween& Endless(Loop loop = Loop::Restart) { return Loops(-1, loop); }
  Tween& Unscaled() { return state->unscaled = true, *this; }  // goes on while game time is slowed or stopped
  Tween& Paused() { return state->paused = true, *this; }      // until Play

  // Any number of each: a lambda, or an owner followed by a lambda or member function.
  template <class... Call>
  Tween& OnStart(Call... call) {
    return Listen(TweenState::Moment::Start, Action(std::move(call)...));
  }
  template <class... Call>
  Tween& OnStep(Call... call) {
    return Listen(TweenState::Moment::Step, Action(std::move(call)...));
  }
  template <class... Call>
  Tween& OnComplete(Call... call) {
    return Listen(TweenState::Moment::Complete, Action(std::move(call)...));
  }

  bool IsActive() const { return state && !state->Ended(); }
  // A routine can wait for its end, of whatever kind: co_await FadeTo(glow, 0, 0.3f);
  operator Until() const {
    return {[ended = *this] { return !ended.IsActive(); }};
  }
  void Pause() {
    if (state) state->paused = true;
  }
  void Play() {
    if (state) state->paused = false;
  }
  // The value stays where it is, and nothing is reported.
  void Kill() {
    if (state) state->killed = true;
  }
  void Complete();  // jumps to the end and reports it; an endless one has none

 protected:
  friend class Sequence;
  explicit Tween(std::shared_ptr<TweenState> state);
  Tween& Listen(TweenState::Moment moment, Action call) {
    state->listeners.push_back({moment, std::move(call)});
    return *this;
  }

  template <class T, class End>
  static TweenPlan<T> Straight(End end) {
    return [end](T from, float) -> std::function<T(float)> {
      T to;
      if constexpr (std::is_invocable_v<End, T>)
        to = end(from);
      else
        to = T(end);
      return [=](float part) { return part == 1 ? to : Lerp(from, to, part); };
    };
  }

  std::shared_ptr<TweenState> state;
};

// Everything that moves at the moment.
namespace Tweens {
void Step(float gameSeconds, float realSeconds);  // once a frame, by the frame itself
void Kill(const Tracked* target);                 // also as steps of sequences, which go on without them
void Complete(const Tracked* target);
void KillAll();
int Count();
}  // namespace Tweens
