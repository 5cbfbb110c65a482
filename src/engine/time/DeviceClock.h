#pragma once

#include "engine/values/DateTime.h"

// The device's clock. Tests and scripts may stop it or move it; any thread may ask.
namespace DeviceClock {
DateTime UtcNow();
DateTime LocalNow();

void Shift(TimeSpan by);    // from now on it is that much later
void StopAt(DateTime utc);  // from now on only Shift moves it
void Reset();               // the real time again
}  // namespace DeviceClock
