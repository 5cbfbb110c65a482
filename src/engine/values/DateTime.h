#pragma once

#include <string>
#include <string_view>

#include "engine/values/TimeSpan.h"

// A moment of the calendar, from year 1 to 9999 in ticks of 100 nanoseconds, which may know whether it is meant
// as UTC or as the device's local time. Sums stop at the first and the last moment. Comparisons and differences
// look at the calendar alone, so both sides should be of the same kind.
class DateTime {
 public:
  enum class Kind { Unspecified, Utc, Local };

  constexpr DateTime() = default;  // the first moment, which records use for "never"
  // Throws std::out_of_range for a date that does not exist.
  DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0, Kind kind = Kind::Unspecified);
  static DateTime FromTicks(int64_t ticks, Kind kind = Kind::Unspecified);
  static DateTime Max();
  static int DaysInMonth(int year, int month);

  int64_t Ticks() const { return ticks; }
  Kind GetKind() const { return kind; }
  int Year() const;
  int Month() const;
  int Day() const;
  int DayOfWeek() const { return static_cast<int>((ticks / TimeSpan::ticksPerDay + 1) % 7); }  // 0 is Sunday
  int DayOfYear() const;
  int Hour() const { return TimeOfDay().Hours(); }
  int Minute() const { return TimeOfDay().Minutes(); }
  int Second() const { return TimeOfDay().Seconds(); }
  int Millisecond() const { return TimeOfDay().Milliseconds(); }
  DateTime Date() const { return *this - TimeOfDay(); }  // midnight
  TimeSpan TimeOfDay() const { return TimeSpan::FromTicks(ticks % TimeSpan::ticksPerDay); }

  DateTime AddDays(double count) const { return *this + TimeSpan::FromDays(count); }
  DateTime AddSeconds(double count) const { return *this + TimeSpan::FromSeconds(count); }
  DateTime AddMonths(int count) const;  // 31 January and one month is the last day of February
  DateTime operator+(TimeSpan span) const;
  DateTime operator-(TimeSpan span) const { return *this + -span; }
  TimeSpan operator-(DateTime other) const { return TimeSpan::FromTicks(ticks - other.ticks); }
  auto operator<=>(const DateTime& other) const { return ticks <=> other.ticks; }
  bool operator==(const DateTime& other) const { return ticks == other.ticks; }

  // An unspecified moment counts as what it is not asked to become, since stored texts do not tell.
  DateTime ToUtc() const;
  DateTime ToLocal() const;

  // The form for everything stored, the same on every device: 03/07/2025 14:05:09.
  static constexpr std::string_view stored = "MM/dd/yyyy HH:mm:ss";
  static constexpr std::string_view iso = "yyyy-MM-ddTHH:mm:ss.FFFFFFFK";
  // y M d H h m s f F t K repeat for width ("yyyy", "MMM"); everything else stands for itself.
  std::string ToText(std::string_view format = stored) const;
  // Reads the forms above, also without seconds or time, with "AM" or "PM", and with a zone, which makes it UTC.
  static bool Parse(std::string_view text, DateTime& result);

  // One number that also holds the kind, for storing a moment without loss.
  int64_t ToCode() const {
    return static_cast<int64_t>(static_cast<uint64_t>(kind) << 62 | static_cast<uint64_t>(ticks));
  }
  static DateTime FromCode(int64_t code);

 private:
  int64_t ticks = 0;
  Kind kind = Kind::Unspecified;
};
