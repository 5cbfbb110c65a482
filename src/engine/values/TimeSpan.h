/*
 * Stores a length of time as one signed 64-bit number of ticks, so comparing spans is comparing
 * integers. The From functions for units other than ticks lead to FromSeconds. The Total functions
 * give the whole length in one unit, while Days to Milliseconds give one part each. Sums and
 * differences are held at the longest span instead of wrapping around.
 */
#pragma once

#include <compare>
#include <cstdint>
#include <string>

// A length of time, also a negative one, in ticks of 100 nanoseconds. What is too long becomes the longest.
class TimeSpan {
 public:
  static constexpr int64_t ticksPerSecond = 10'000'000;
  static constexpr int64_t ticksPerDay = 86400 * ticksPerSecond;

  constexpr TimeSpan() = default;
  static constexpr TimeSpan FromTicks(int64_t ticks) { return TimeSpan(ticks); }
  static TimeSpan FromMilliseconds(double count) { return FromSeconds(count / 1000); }
  static TimeSpan FromSeconds(double count);
  static TimeSpan FromMinutes(double count) { return FromSeconds(count * 60); }
  static TimeSpan FromHours(double count) { return FromSeconds(count * 3600); }
  static TimeSpan FromDays(double count) { return FromSeconds(count * 86400); }

  constexpr int64_t Ticks() const { return ticks; }
  double TotalSeconds() const { return static_cast<double>(ticks) / ticksPerSecond; }
  double TotalMinutes() const { return TotalSeconds() / 60; }
  double TotalHours() const { return TotalSeconds() / 3600; }
  double TotalDays() const { return TotalSeconds() / 86400; }

  // The parts of a clock's display: 26.5 hours are 1 day, 2 hours, 30 minutes. All have the sign of the whole.
  int Days() const { return static_cast<int>(ticks / ticksPerDay); }
  // Division and remainder both cut towards zero: for -26.5 hours, -26 % 24 gives -2 here, while
  // Days gives -1 and Minutes -30.
  int Hours() const { return static_cast<int>(ticks / (3600 * ticksPerSecond) % 24); }
  int Minutes() const { return static_cast<int>(ticks / (60 * ticksPerSecond) % 60); }
  int Seconds() const { return static_cast<int>(ticks / ticksPerSecond % 60); }
  int Milliseconds() const { return static_cast<int>(ticks / (ticksPerSecond / 1000) % 1000); }

  std::string ToText() const;  // [-][d.]hh:mm:ss[.fffffff]

  // Goes through the checked subtraction, as negating the lowest int64_t directly would overflow.
  TimeSpan operator-() const { return TimeSpan() - *this; }
  TimeSpan operator+(TimeSpan other) const;
  TimeSpan operator-(TimeSpan other) const;
  // Goes through double, so a very long span may lose its last ticks even with a factor of 1.
  TimeSpan operator*(double factor) const { return FromSeconds(TotalSeconds() * factor); }
  TimeSpan& operator+=(TimeSpan other) { return *this = *this + other; }
  TimeSpan& operator-=(TimeSpan other) { return *this = *this - other; }
  constexpr auto operator<=>(const TimeSpan&) const = default;

 private:
  constexpr explicit TimeSpan(int64_t ticks) : ticks(ticks) {}
  int64_t ticks = 0;
};
