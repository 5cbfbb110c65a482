/*
 * Runs a routine that writes the time left into the text, sleeps until the shown second changes,
 * and calls back once when nothing is left. RunTo notes the moment and starts the routine if the
 * component is active; otherwise Enabled starts it later, which is what the running flag is for.
 * Stop clears that flag, so enabling does not revive the countdown.
 */
#include "ui/widgets/Countdown.h"

#include "core/time/DateTimeCheat.h"
#include "engine/interface/Text.h"
#include "engine/objects/SceneObject.h"
#include "engine/time/DeviceClock.h"
#include "engine/values/Format.h"
#include "ui/Localization.h"

void Countdown::RunTo(const DateTime& moment, Action atEnd) {
  end = moment;
  onEnd = std::move(atEnd);
  running = true;
  // Ends the loop of an earlier RunTo, or two would write into the same text.
  StopRoutines();
  if (IsActiveAndEnabled()) Run();
}

void Countdown::Stop() {
  running = false;
  StopRoutines();
}

void Countdown::Enabled() {
  if (running) Run();
}

TimeSpan Countdown::Left() const {
  DateTime now = clock == Clock::Device   ? DeviceClock::UtcNow()
                 : clock == Clock::Server ? DateTimeCheat::ServerNow()
                                          : DateTimeCheat::UtcNow();
  // A moment that has passed gives exactly zero, which Run compares against to find the end.
  return std::max(end - now, TimeSpan());
}

// Asks the clock each time instead of counting: the game may have been away, and clocks are set.
Routine Countdown::Run() {
  while (true) {
    TimeSpan left = Left();
    bool over = left == TimeSpan(), says = over && format == Format::Units && pattern == "{0}";
    if (Text* text = object->Get<Text>())
      text->text = says ? Localization::Localize("ended", "Ended") : FormatText(pattern, ToText(left, format));
    // With 5.3 seconds left this waits 0.3, and with exactly 5 it waits 1, not 0, so the loop
    // cannot spin on a whole second.
    double untilNextSecond = left.TotalSeconds() - std::ceil(left.TotalSeconds() - 1);
    co_await RealSeconds{over ? 0 : static_cast<float>(untilNextSecond)};
    if (over) break;
  }
  running = false;
  // The callback is taken out and running cleared before the call, so a RunTo made inside it keeps
  // its own values.
  std::exchange(onEnd, {})();
}

// Counts a second that has begun as a whole one, so that zero is shown when the time is up, not a second before.
std::string Countdown::ToText(TimeSpan left, Format format) {
  auto seconds = static_cast<int64_t>(std::ceil(left.TotalSeconds()));
  // For example, 97409 seconds are 1 day, 3 hours, 3 minutes and 29 seconds: 27:03:29 as Clock,
  // 01:03:03:29 as Days or Short, 1d 3h as Units.
  int64_t days = seconds / 86400, hours = seconds / 3600 % 24, minutes = seconds / 60 % 60;
  seconds %= 60;
  if (format == Format::Clock) {
    if (days >= 2) return FormatText("{0}d {1:D2}:{2:D2}:{3:D2}", days, hours, minutes, seconds);
    return FormatText("{0:D2}:{1:D2}:{2:D2}", days * 24 + hours, minutes, seconds);
  }
  if (format == Format::Short && days == 0)
    return hours > 0 ? FormatText("{0:D2}:{1:D2}:{2:D2}", hours, minutes, seconds)
                     : FormatText("{0:D2}:{1:D2}", minutes, seconds);
  if (format == Format::Days || format == Format::Short)
    return FormatText("{0:D2}:{1:D2}:{2:D2}:{3:D2}", days, hours, minutes, seconds);
  // Only Units gets this far. Smaller parts are cut off, not rounded: 7199 seconds give 1h 59m.
  if (days > 0) return FormatText(Localization::Localize("days_hours_short", "{0}d {1}h"), days, hours);
  if (hours > 0) return FormatText(Localization::Localize("hours_minutes_short", "{0}h {1}m"), hours, minutes);
  if (minutes > 0) return FormatText(Localization::Localize("minutes_seconds_short", "{0}m {1}s"), minutes, seconds);
  return FormatText(Localization::Localize("seconds_short", "{0}s"), seconds);
}

void Countdown::Describe(Members<Countdown>& m) {
  m.field("clock", &Countdown::clock).field("format", &Countdown::format).field("pattern", &Countdown::pattern);
}
REGISTER(Countdown, Component);
