/*
 * Checks how numbers, dates and texts are written for display, by pattern and by the notation of a
 * region. The region is global state: Region switches the device's locale for one scope, and
 * Culture::SetTexts names the language of the shown texts, which can outweigh the device.
 * Formatting without a named culture follows both, while text meant for storage must ignore them.
 * The expected strings therefore depend on the settings made before them.
 */
#include "engine/values/Format.h"

#include <gtest/gtest.h>

#include <cmath>

#include "engine/values/Json.h"

namespace {
// The destructor puts en-US back even when an expectation has failed, so the locale does not leak
// into the next test. It does not return to an earlier Region: where two are alive, the later one
// counts.
struct Region {
  explicit Region(std::string_view locale) { Culture::SetDevice(locale); }
  ~Region() { Culture::SetDevice("en-US"); }
};

TEST(Format, WritesNumbersByPattern) {
  struct Case {
    FormatArgument number;
    const char *pattern, *expected;
  };
  // Ties go away from zero here, unlike in Decimal::Round: 1234.5 gives 1,235 and 12.25 gives
  // 12.3. A # prints no needless zero, so 0.4 under ### is empty and 0.5 under ##,###.00 is .50.
  // -0.4 rounds to 0 and drops its minus sign. An empty pattern, or one without meaning such as
  // whole, leaves the plain number.
  for (auto& [number, pattern, expected] : std::initializer_list<Case>{{1234.5, "#,##0", "1,235"},
                                                                       {-1234567.891, "#,##0.00", "-1,234,567.89"},
                                                                       {0, "#,##0", "0"},
                                                                       {0.125f, "0.##", "0.13"},
                                                                       {2.0f, "0.#", "2"},
                                                                       {0.1f, "0.0000", "0.1000"},
                                                                       {0.4f, "#0%", "40%"},
                                                                       {9.99, "$#,##0.00", "$9.99"},
                                                                       {-9.99, "$#,##0.00", "-$9.99"},
                                                                       {0.4, "###", ""},
                                                                       {-0.4, "0", "0"},
                                                                       {1.5, "###.##", "1.5"},
                                                                       {0.5, "##,###.00", ".50"},
                                                                       {5, "00", "05"},
                                                                       {-7, "D3", "-007"},
                                                                       {1234567, "N0", "1,234,567"},
                                                                       {1234.5, "C", "$1,234.50"},
                                                                       {12.25, "F1", "12.3"},
                                                                       {12.25, "", "12.25"},
                                                                       {12.25, "whole", "12.25"},
                                                                       {INFINITY, "0.0", "inf"}}) {
    EXPECT_EQ(FormatNumber(number, pattern), expected) << pattern;
  }
}

TEST(Format, FollowsTheDevicesRegion) {
  Region spain("es-ES");
  EXPECT_EQ(FormatNumber(1234567.5, "#,##0.00"), "1.234.567,50");
  EXPECT_EQ(FormatNumber(1234.5, "C2"), "1.234,50 €");
  // The region applies without a pattern too, so {0} gives 0,5.
  EXPECT_EQ(FormatText("{0} / {1:0.0}", 0.5, 2), "0,5 / 2,0");
  EXPECT_EQ(FormatNumber(1234.5, "#,##0.0", Culture::Invariant()), "1,234.5");
  // The language stays Spanish, but the notation changes with the country.
  Region mexico("es-MX");
  EXPECT_EQ(FormatNumber(1234.5, "#,##0.0"), "1,234.5");
}

TEST(Format, FollowsTheShownTextsWhereTheDeviceSpeaksAnotherLanguage) {
  Region spain("es-ES");
  // Numbers inside English texts are written the English way even on a Spanish device. Whoever
  // wants the device's notation must name Culture::Device().
  Culture::SetTexts("en");
  EXPECT_EQ(FormatNumber(1234.5, "#,##0.0"), "1,234.5");
  EXPECT_EQ(FormatNumber(1234.5, "C2", Culture::Device()), "1.234,50 €");
  Culture::SetTexts("es");
  EXPECT_EQ(FormatNumber(1234.5, "#,##0.0"), "1.234,5");
  Region mexico("es-MX");
  // When the texts are in the device's own language, the device's country settles the notation,
  // here that of Mexico and not that of Spain.
  Culture::SetTexts("es");
  EXPECT_EQ(FormatNumber(1234.5, "#,##0.0"), "1,234.5");
}

// Stored texts are read on another device or after a change of language.
TEST(Format, StoredTextIgnoresTheRegion) {
  // Shown to the player, 12.5 would be 12,5 under this region. The stored forms keep the point,
  // and the date keeps the month before the day.
  Region spain("es-ES");
  EXPECT_EQ(Decimal(12.5).ToText(), "12.5");
  EXPECT_EQ(Json(12.5).Write(), "12.5");
  Json read;
  EXPECT_TRUE(Json::Parse("12.5", read));
  EXPECT_EQ(read.AsDouble(), 12.5);
  EXPECT_EQ(DateTime(2025, 3, 7).ToText(), "03/07/2025 00:00:00");
}

TEST(Format, FillsPlaceholders) {
  EXPECT_EQ(FormatText("{0:D2}:{1:00}", 5, 7), "05:07");
  EXPECT_EQ(FormatText("{1}, {0}!", "you", std::string("hey")), "hey, you!");
  // hh counts on the 12-hour clock, so 14 becomes 02 and tt adds PM.
  EXPECT_EQ(FormatText("{0:yyyy-MM-dd_hh-mm-ss-tt}.png", DateTime(2025, 3, 7, 14, 5, 9)), "2025-03-07_02-05-09-PM.png");
  // A number pattern has no effect on a text argument.
  EXPECT_EQ(FormatText("{0} {0:D2}", "text"), "text text");
  std::vector<FormatArgument> list{"a", 2};
  EXPECT_EQ(FormatText("{0}{1}", list), "a2");
  // A broken placeholder, or an index without an argument such as {1} beside a single one, gives
  // the whole text back unchanged instead of failing.
  for (const char* bad : {"{", "}", "{0", "{1}", "{}", "{x}", "{-1}", "{99999999999999999999}", "{0 }", "100% {0,"}) {
    EXPECT_EQ(FormatText(bad, 1), bad);
  }
  EXPECT_EQ(FormatText("{{0}} {0}", 1), "{0} 1");
}
}  // namespace
