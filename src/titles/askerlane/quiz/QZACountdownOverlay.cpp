#include "titles/askerlane/quiz/QZACountdownOverlay.h"

#include "engine/motion/Fades.h"
#include "engine/time/Time.h"

Routine QZACountdownOverlay::CountDown(int seconds) {
  group->alpha = 1;
  for (float left = static_cast<float>(seconds); left > 0; left -= Time::delta) {
    timeRemainingText->text = left > 0.15f ? std::to_string(static_cast<int>(std::ceil(left))) : "GO";
    timeRemainingBar->amount = left / static_cast<float>(seconds);
    co_await NextFrame{};
  }
  co_await FadeTo(group, 0, 0.3f);
}

void QZACountdownOverlay::Describe(Members<QZACountdownOverlay>& m) {
  m.field("group", &QZACountdownOverlay::group)
      .field("timeRemainingText", &QZACountdownOverlay::timeRemainingText)
      .field("timeRemainingBar", &QZACountdownOverlay::timeRemainingBar);
}
REGISTER(QZACountdownOverlay, Component);
