#include "core/time/MRFDateTime.h"

#include "engine/log/Log.h"
#include "engine/time/DeviceClock.h"

DateTime MRFDateTime::Parse(std::string_view text, const DateTime& defaultValue) {
  DateTime result = defaultValue;
  DateTime::Parse(text, result);
  return result;
}

DateTime MRFDateTime::Parse(std::string_view text) {
  DateTime result;
  if (DateTime::Parse(text, result)) return result;
  Log::Error("MRFDateTime.Parse(). Couldn't parse: " + std::string(text) + ", returning DateTime.UtcNow.");
  return DeviceClock::UtcNow();
}
