/*
 * Makes, adds and prints tick counts, holding sums and differences that overflow 64 bits at the
 * longest span of their sign. FromSeconds is where the conversions from larger units and operator*
 * end up.
 */
#include "engine/values/TimeSpan.h"

#include <cmath>
#include <cstdio>
#include <limits>

namespace {
constexpr int64_t longest = std::numeric_limits<int64_t>::max();
constexpr int64_t Furthest(bool negative) { return negative ? -longest : longest; }
}  // namespace

TimeSpan TimeSpan::FromSeconds(double count) {
  if (std::isnan(count)) return {};
  // Whole seconds apart, so that the fraction of a date-sized number of seconds keeps its precision.
  double whole = std::trunc(count);
  // Checked before the cast below, which is undefined for a double out of range.
  if (std::abs(whole) >= static_cast<double>(longest / ticksPerSecond)) return TimeSpan(Furthest(count < 0));
  return TimeSpan(static_cast<int64_t>(whole) * ticksPerSecond + std::llround((count - whole) * ticksPerSecond));
}

TimeSpan TimeSpan::operator+(TimeSpan other) const {
  int64_t sum;
  // Only two numbers of the same sign can overflow in a sum, so the left one tells the direction.
  return TimeSpan(__builtin_add_overflow(ticks, other.ticks, &sum) ? Furthest(ticks < 0) : sum);
}

TimeSpan TimeSpan::operator-(TimeSpan other) const {
  int64_t difference;
  return TimeSpan(__builtin_sub_overflow(ticks, other.ticks, &difference) ? Furthest(ticks < 0) : difference);
}

std::string TimeSpan::ToText() const {
  char text[64];
  std::string result = ticks < 0 ? "-" : "";
  // The sign is written once in front, so the parts, which all carry it, go without.
  if (Days()) result += std::to_string(std::abs(Days())) + ".";
  std::snprintf(text, sizeof text, "%02d:%02d:%02d", std::abs(Hours()), std::abs(Minutes()), std::abs(Seconds()));
  result += text;
  if (auto fraction = std::abs(ticks % ticksPerSecond)) {
    std::snprintf(text, sizeof text, ".%07d", static_cast<int>(fraction));
    result += text;
  }
  return result;
}
