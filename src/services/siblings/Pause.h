#pragma once

#include "core/time/DateTimeCheat.h"

// Whether a pause of at most so many days still lasts. An end that lies further away was stored while the device's
// clock ran ahead, and must not shut anything for as long.
inline bool IsPausedUntil(const DateTime& end, double days) {
  double left = (end - DateTimeCheat::UtcNow()).TotalDays();
  return left > 0 && left <= days;
}
