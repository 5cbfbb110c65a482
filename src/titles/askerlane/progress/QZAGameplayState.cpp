/*
 * Runs the countdown of a question from its start time instead of a ticking counter. Stop keeps
 * the seconds left, and Continue shifts the start so that just those remain.
 */
#include "titles/askerlane/progress/QZAGameplayState.h"

#include <algorithm>
#include <cmath>

#include "core/time/DateTimeCheat.h"

void QZAGameplayState::Start() {
  quizStartTime = DateTimeCheat::UtcNow();
  stoppedWith = -1;
}

void QZAGameplayState::Stop() {
  if (HasStarted()) stoppedWith = SecondsLeft();
}

void QZAGameplayState::Continue() {
  if (!IsStopped()) return;
  // With 12 of 30 seconds left, the start moves to 18 seconds ago.
  quizStartTime = DateTimeCheat::UtcNow().AddSeconds(stoppedWith - quizDuration);
  stoppedWith = -1;
}

float QZAGameplayState::SecondsLeft() const {
  if (IsStopped()) return stoppedWith;
  if (!HasStarted()) return quizDuration;
  // A clock that was set back gives no more than there was.
  const auto left = static_cast<float>(quizDuration - (DateTimeCheat::UtcNow() - quizStartTime).TotalSeconds());
  return std::min(left, quizDuration);
}

// Rounded up: 11.2 seconds make 12 points.
int QZAGameplayState::PointsLeft() const { return std::max(1, static_cast<int>(std::ceil(SecondsLeft()))); }
