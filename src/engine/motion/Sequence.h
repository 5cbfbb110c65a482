#pragma once

#include "engine/motion/Tween.h"

class SequenceState;

// Tweens, pauses and calls in their order, run as one tween. Its steps obey its clock and its end. It ends silently
// with its owner, so its calls may use that freely; the target of a single step may go without harm.
//
//   Sequence(this)
//       .Append(ScaleTo(gift, 1.2f, 0.1f))
//       .Join(FadeTo(glow, 1, 0.1f))
//       .Interval(0.5f)
//       .Call([this] { Open(); })
//       .Loops(3);
class Sequence : public Tween {
 public:
  explicit Sequence(Tracked* owner);

  Sequence& Append(Tween step);  // after everything so far
  Sequence& Join(Tween step);    // together with the step before it
  Sequence& Insert(float at, Tween step);
  Sequence& Interval(float seconds);
  // Calls are given like those of OnComplete.
  template <class... Call>
  Sequence& Call(Call... call) {
    return Insert(state->seconds, Action(std::move(call)...));
  }
  Sequence& Insert(float at, Action call);

 private:
  SequenceState& State() const;
};
