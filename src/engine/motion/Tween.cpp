/*
 * Moves the running tweens on from a frame hook. A tween joins the shared list when its state is
 * first wrapped in a handle; Tweens::Step adds the frame's time and calls Seek, which begins it
 * after its delay, moves it and tells its listeners. Ended and nested tweens drop out of the list
 * only after that pass, so callbacks may start or kill others during it.
 */
#include "engine/motion/Tween.h"

#include <algorithm>

#include "engine/app/Frame.h"
#include "engine/log/Guard.h"
#include "engine/time/Time.h"

namespace {
std::vector<std::shared_ptr<TweenState>> running;

const Frame::Hook hook(Frame::Step::Tweens, [] { Tweens::Step(Time::delta, Time::unscaledDelta); });
}  // namespace

void TweenState::Seek(double time) {
  if (!Alive()) return;
  // A fresh tween has -1 here, so even without a delay its first Seek counts as crossing the
  // start.
  double before = std::exchange(at, time);
  if (time < delay && before < delay) return;
  if (before < delay) {
    if (!begun) {
      Guard([this] { Begin(), begun = true; });
      killed |= !begun;
    }
    Tell(Moment::Start);
  }

  double end = Length();
  bool over = time >= end && !Endless();
  int round = std::max(loops, 1) - 1;
  float part = RoundEnd(round);
  if (!over) {
    double rounds = seconds > 0 ? std::max(time - delay, 0.) / seconds : 0;
    // With rounds of 2 seconds and no delay, time 2.5 gives round 1 and part 0.25, which YoYo
    // turns into 0.75.
    round = int(rounds);
    part = float(rounds - round);
    if (loop == Loop::YoYo && round % 2) part = 1 - part;
  }
  if (!Alive()) return;
  Guard([&] { Move(round, Eased(ease, part)); });
  Tell(Moment::Step);
  // Only a Seek that crosses the end reports it.
  if (over && before < end) Tell(Moment::Complete);
}

void TweenState::Tell(Moment moment) {
  for (size_t i = 0, count = listeners.size(); i < count && Alive(); i++) {
    Action call = listeners[i].call;  // it may add another
    if (listeners[i].moment == moment) Guard([&] { call(); });
  }
}

void TweenState::KillFor(const Tracked* object) {
  if (target == object) killed = true;
}

Tween::Tween(std::shared_ptr<TweenState> state) : state(std::move(state)) { running.push_back(this->state); }

Tween Tween::Ended() {
  Log::Warning("A tween has nothing to move");
  // A killed state rather than none, because chained setters such as Delay use it unchecked.
  Tween tween = To(
      nullptr, 0, [](float) {}, 0, 0);
  tween.Kill();
  return tween;
}

void Tween::Complete() {
  if (!IsActive() || state->Endless()) return;
  // A callback may drop this handle, so the state is held until Seek returns.
  auto held = state;
  held->Seek(held->Length());
}

void Tweens::Step(float gameSeconds, float realSeconds) {
  // One that a callback starts waits for the next frame.
  for (size_t i = 0, count = running.size(); i < count; i++) {
    auto tween = running[i];
    double seconds = tween->unscaled ? realSeconds : gameSeconds;
    if (tween->paused || tween->nested || seconds <= 0 || tween->Ended()) continue;
    // The -1 of an unstarted tween must not cost it a second.
    double time = std::max(tween->at, 0.) + seconds;
    // Thirty frames of a sixtieth are half a second, whatever their sum is.
    double end = tween->Length();
    tween->Seek(std::abs(time - end) < 1e-5 ? end : time);
  }
  std::erase_if(running, [](auto& tween) { return tween->nested || tween->Ended(); });
}

void Tweens::Kill(const Tracked* target) {
  for (auto& tween : running) tween->KillFor(target);
}

void Tweens::Complete(const Tracked* target) {
  for (size_t i = 0, count = running.size(); i < count; i++) {
    auto tween = running[i];
    if (tween->nested || tween->Ended() || tween->Endless() || tween->target != target) continue;
    tween->Seek(tween->Length());
  }
}

void Tweens::KillAll() {
  for (auto& tween : running) tween->killed = true;
}

int Tweens::Count() {
  return int(std::ranges::count_if(running, [](auto& tween) { return !tween->nested && !tween->Ended(); }));
}
