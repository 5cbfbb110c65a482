#include "engine/motion/Sequence.h"

#include <algorithm>

class SequenceState final : public TweenState {
 public:
  explicit SequenceState(Tracked* owner) : TweenState(owner, 0) { ease = Ease::Linear; }

  void Add(float start, std::shared_ptr<TweenState> tween) {
    tween->nested = true;
    if (tween->loops < 0) tween->loops = 1;  // what follows it would never come
    seconds = std::max(seconds, start + float(tween->Length()));
    last = start;
    auto after = std::ranges::find_if(steps, [&](const Step& step) { return step.start > start; });
    steps.insert(after, {start, std::move(tween)});
  }

  void Rewind() override {
    for (size_t i = steps.size(); i-- > 0;)
      if (steps[i].tween->at >= 0) steps[i].tween->Rewind();
    at = head = -1;
    round = 0;
  }
  void KillFor(const Tracked* object) override {
    TweenState::KillFor(object);
    for (auto& step : steps) step.tween->KillFor(object);
  }

  float last = 0;  // where the newest step starts

 private:
  struct Step {
    float start;
    std::shared_ptr<TweenState> tween;
  };

  void Begin() override {}

  // Every round is played to its end, so that no call in it is left out.
  void Move(int newRound, float part) override {
    while (round < newRound && Alive()) {
      Play(RoundEnd(round) * seconds);
      round++;
      if (loop == Loop::YoYo) continue;
      int reached = round;
      double time = at;
      Rewind();
      round = reached;
      at = time;
    }
    Play(part * seconds);
  }

  void Play(float to) {
    bool forward = to >= std::exchange(head, to);
    for (size_t i = 0; i < steps.size() && Alive(); i++) {
      Step step = steps[forward ? i : steps.size() - 1 - i];
      double length = step.tween->Length();
      bool due = forward ? step.start <= to && step.tween->at < length  //
                         : step.tween->at >= 0 && to < step.start + length;
      if (due) step.tween->Seek(to - step.start);
    }
  }

  std::vector<Step> steps;  // by start, then as added
  float head = -1;
  int round = 0;
};

namespace {
// A moment in a sequence: told whenever the sequence passes it, in either direction.
class CallStep final : public TweenState {
 public:
  explicit CallStep(Action call) : TweenState(nullptr, 0), call(std::move(call)) {}
  void Rewind() override { at = -1; }

 private:
  void Begin() override {}
  void Move(int, float) override { call(); }
  Action call;
};
}  // namespace

Sequence::Sequence(Tracked* owner) : Tween(std::make_shared<SequenceState>(owner)) {}

SequenceState& Sequence::State() const { return static_cast<SequenceState&>(*state); }

Sequence& Sequence::Append(Tween step) { return Insert(state->seconds, std::move(step)); }

Sequence& Sequence::Join(Tween step) { return Insert(State().last, std::move(step)); }

Sequence& Sequence::Insert(float at, Tween step) {
  State().Add(at, std::move(step.state));
  return *this;
}

Sequence& Sequence::Interval(float seconds) {
  State().last = state->seconds;
  state->seconds += seconds;
  return *this;
}

Sequence& Sequence::Insert(float at, Action call) {
  State().Add(at, std::make_shared<CallStep>(std::move(call)));
  return *this;
}
