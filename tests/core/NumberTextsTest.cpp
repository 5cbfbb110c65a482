/*
 * Checks how numbers, ranks and durations are turned into short texts, mostly with tables of an
 * input and its expected text. The tables gather the edges: ties in rounding, values just below
 * the next unit, zero and negatives. Two abbreviators are covered, and they differ: MetricSystem
 * drops trailing zeros and takes a style, while NumberAbbreviation keeps one decimal from 1000 on.
 */
#include "core/NumberTexts.h"

#include <gtest/gtest.h>

#include <stdexcept>

#include "core/MetricSystem.h"

namespace {
Decimal D(std::string_view text) {
  Decimal number;
  // A text that does not parse fails the test but does not stop it, so the comparison after it
  // still runs.
  EXPECT_TRUE(Decimal::Parse(text, number));
  return number;
}

TEST(MetricSystem, Abbreviates) {
  struct Case {
    const char* number;
    MetricSystem::Style style;
    const char* expected;
  };
  // The unit is chosen before rounding, so 999999 becomes 1000K and not 1M; without rounding it is
  // cut to 999K. A tie such as 12.25 goes to 12.2 here. Above S there is no further unit, so the
  // number in front grows to 1000.
  for (auto& [number, style, expected] : std::initializer_list<Case>{
           {"1234567", {.withSpaces = true}, "1.23 M"},
           {"1234567", {}, "1.23M"},
           {"1234567", {.useColor = true, .withSpaces = true}, "1.23<color=#7bdaff> M</color>"},
           {"1234567", {.useColor = true, .useRichText = false, .withSpaces = true}, "1.23[7bdaff] M[-]"},
           {"1500000", {}, "1.5M"},
           {"12250", {}, "12.2K"},
           {"999999", {}, "1000K"},
           {"999999", {.round = false}, "999K"},
           {"1999", {.maxSigFigs = 2}, "2K"},
           {"1999", {.maxSigFigs = 2, .round = false}, "1.9K"},
           {"12345", {.maxSigFigs = 2, .round = false, .maxValueWithoutAbbr = 10000}, "12K"},
           {"9999", {.maxValueWithoutAbbr = 10000}, "9999"},
           {"0", {.maxValueWithoutAbbr = 0}, "0"},
           {"0.4", {}, ""},
           {"-12.5", {}, "-13"},
           {"1000000000000000000000000000", {}, "1000S"}}) {
    EXPECT_EQ(MetricSystem::Abbreviate(D(number), style), expected) << number;
  }
}

TEST(MetricSystem, ConvertsColours) {
  EXPECT_EQ(MetricSystem::ColorToHex(MetricSystem::HexToColor("ff8000")), "FF8000");
  EXPECT_EQ(MetricSystem::ColorToHex(MetricSystem::GetMetricColor(2000000)), "7BDAFF");
  EXPECT_EQ(MetricSystem::GetMetricColor(0), Color());
  // The last text has the right six characters, so a check of the length alone would let its signs
  // through.
  for (auto bad : {"", "fff", "ff80g0", "-1-1-1"}) EXPECT_THROW(MetricSystem::HexToColor(bad), std::invalid_argument);
}

TEST(NumberTexts, ShortensAndOrders) {
  // The tie at 1.25 goes up to 1.3K, unlike the 12.2K of MetricSystem.
  for (auto [number, text] : {std::pair("999.5", "999.5"), std::pair("1000", "1.0K"), std::pair("1250", "1.3K"),
                              std::pair("999999", "1000.0K"), std::pair("2500000000", "2.5B")}) {
    EXPECT_EQ(NumberAbbreviation::GetNumber(D(number)), text);
  }
  // 113 takes "th" although it ends in 3, because 11 to 13 are exceptions in any hundred. Negative
  // numbers take "th" as well.
  for (auto [number, text] :
       {std::pair(1234, "1,234th"), std::pair(101, "101st"), std::pair(22, "22nd"), std::pair(3, "3rd"),
        std::pair(113, "113th"), std::pair(0, "0th"), std::pair(-1, "-1th")}) {
    EXPECT_EQ(Ordinal::GetOrdinalFormat(number), text);
  }
}

TEST(NumberTexts, ShowsDurationsAsAClock) {
  // Hours appear from 3600 seconds on and do not roll over into days: 93784 is 26 hours, 3 minutes
  // and 4 seconds. A negative span shows as zero.
  for (auto [seconds, text] : {std::pair(3599, "59:59"), std::pair(3600, "01:00:00"), std::pair(-5000, "00:00"),
                               std::pair(93784, "26:03:04"), std::pair(360000, "100:00:00")}) {
    EXPECT_EQ(FormatDuration(TimeSpan::FromSeconds(seconds)), text);
  }
}
}  // namespace
