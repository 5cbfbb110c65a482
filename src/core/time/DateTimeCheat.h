#pragma once

#include <string>

#include "engine/objects/Callback.h"
#include "engine/values/DateTime.h"

// The game's clock, by which every timed feature goes. On a developer device the debug panel can move it; the offset
// stays for later runs.
class DateTimeCheat {
 public:
  static DateTime Now();
  static DateTime UtcNow();
  static DateTime Today();
  // The game server's time; on a developer device UtcNow. Answered by net/ServerHandler.cpp.
  static DateTime ServerNow();

  static int Seconds();          // the offset that counts: 0 unless this is a developer device
  static int AdjustedSeconds();  // the offset itself

  // With `postNotification`, timed features look at the clock anew.
  static void AddSeconds(int count, bool postNotification = true) { Add(count, postNotification); }
  static void AddDays(int count, bool postNotification = true) { Add(int64_t{count} * 86400, postNotification); }
  static void ResetDate();
  static CallbackList<> changed;  // the offset

  // The time by the offset itself.
  static DateTime GetSimulatedDateTime();
  static DateTime GetSimulatedUTCDateTime();
  static std::string GetSimulatedDate();  // as the device writes date and time

 private:
  static void Add(int64_t seconds, bool postNotification);
};
