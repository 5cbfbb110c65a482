/*
 * Moves the simulated clock by fixed steps and sets how fast the game's time runs. Steps go to
 * DateTimeCheat, in days or in seconds, while the time scale is written straight to Time.
 */
#include "core/DebugPage.h"
#include "core/time/DateTimeCheat.h"
#include "engine/time/Time.h"

namespace {
struct Step {
  const char* label;
  int seconds;
};

const DebugPage dateTimePage("DateTime", [](DebugEntries& entries) {
  entries.Named("Date & Time", "Date / Time");
  entries.Group("Date Day", -1).Show("Simulated", DateTimeCheat::GetSimulatedDate);
  // Negative numbers bring their own sign, so only the others get a plus: 21 gives +21, -14 stays
  // -14.
  for (int days : {21, 14, 1, -21, -14, -1})
    entries.Press((days > 0 ? "+" : "") + std::to_string(days), [days] { DateTimeCheat::AddDays(days); });
  entries.Group("Date Day", 99).Press("Reset Date", DateTimeCheat::ResetDate);

  auto group = [&](const char* name, int sort, Step ahead, Step back) {
    entries.Group(name, sort);
    for (Step step : {ahead, back}) entries.Press(step.label, [step] { DateTimeCheat::AddSeconds(step.seconds); });
  };
  group("Date Hour", 100, {"+1 hour", 3600}, {"-1 hour", -3600});
  group("Date Min", 200, {"+10 min", 600}, {"-10 min", -600});
  group("Date Sec", 300, {"+15 sec", 15}, {"-15 sec", -15});

  entries.Group("TimeScale", 400).Show("Current", [] { return Time::scale; });
  // The label is also the value, read by stof: .25 gives 0.25.
  for (const char* scale : {".25", ".5", ".75", "1", "1.5", "2"})
    entries.Press(scale, [scale] { Time::scale = std::stof(scale); });
});
}  // namespace
