/*
 * Builds short display texts from amounts, ranks and durations by simple thresholds and
 * remainders.
 */
#include "core/NumberTexts.h"

#include "engine/values/Format.h"

std::string NumberAbbreviation::GetNumber(const Decimal& number) {
  struct Unit {
    int size;
    const char* letter;
  };
  // Largest first, as the first match returns: 1300 passes over B and M and becomes 1.3K.
  for (auto [size, letter] : {Unit{1'000'000'000, "B"}, Unit{1'000'000, "M"}, Unit{1000, "K"}}) {
    if (number >= size) return FormatNumber(number / size, "0.0") + letter;
  }
  return FormatNumber(number, "");
}

std::string Ordinal::AddOrdinal(int number) {
  int last = number % 10, lastTwo = number % 100;
  // 11 to 13 take "th" in spite of their last digit, and so does 112, while 21 takes "st".
  if (last < 1 || last > 3 || (lastTwo > 10 && lastTwo < 14)) return "th";
  return last == 1 ? "st" : last == 2 ? "nd" : "rd";
}

std::string Ordinal::GetOrdinalFormat(int number) { return FormatNumber(number, "#,##0") + AddOrdinal(number); }

std::string FormatDuration(TimeSpan span) {
  if (span < TimeSpan::FromHours(1)) {
    return FormatText("{0:D2}:{1:D2}", std::max(span.Minutes(), 0), std::max(span.Seconds(), 0));
  }
  return FormatText("{0:D2}:{1:D2}:{2:D2}", span.Hours() + 24 * span.Days(), span.Minutes(), span.Seconds());
}
