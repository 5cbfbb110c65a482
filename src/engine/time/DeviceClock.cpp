/*
 * Gives the time as a base plus a shift, where the base is the system clock or a fixed moment.
 * Both settings are atomics, shared by all threads.
 */
#include "engine/time/DeviceClock.h"

#include <atomic>
#include <chrono>

namespace {
// DateTime never holds negative ticks, so this cannot be mistaken for a stopped moment.
constexpr int64_t running = -1;
std::atomic<int64_t> stoppedAt = running;
std::atomic<int64_t> shift = 0;
}  // namespace

DateTime DeviceClock::UtcNow() {
  static const DateTime start(1970, 1, 1);
  using Ticks = std::chrono::duration<int64_t, std::ratio<1, TimeSpan::ticksPerSecond>>;
  int64_t base = stoppedAt;
  if (base == running) {
    auto now = std::chrono::system_clock::now().time_since_epoch();
    base = start.Ticks() + std::chrono::duration_cast<Ticks>(now).count();
  }
  return DateTime::FromTicks(base, DateTime::Kind::Utc) + TimeSpan::FromTicks(shift);
}

DateTime DeviceClock::LocalNow() { return UtcNow().ToLocal(); }

void DeviceClock::Shift(TimeSpan by) { shift += by.Ticks(); }

void DeviceClock::StopAt(DateTime utc) {
  stoppedAt = utc.Ticks();
  shift = 0;
}

void DeviceClock::Reset() {
  stoppedAt = running;
  shift = 0;
}
