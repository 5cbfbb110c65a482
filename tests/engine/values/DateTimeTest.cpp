/*
 * Checks dates, time spans and the device's clock: reading and writing text, counting on the
 * calendar, the numeric code and the change between UTC and local time. Zone sets the time zone of
 * the process for as long as it lives. The clock is shared as well, so its test resets it at the
 * end.
 */
#include "engine/values/DateTime.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>
#include <stdexcept>

#include "engine/time/DeviceClock.h"

namespace {
constexpr auto utc = DateTime::Kind::Utc;

// A device in another place of the world, given by its offset and summer time.
struct Zone {
  explicit Zone(const char* zone) { Set(zone); }
  ~Zone() { Set(nullptr); }
  static void Set(const char* zone) {
    // Null removes TZ, which leaves the zone to the system. The C library takes up either change
    // with tzset.
    zone ? setenv("TZ", zone, 1) : unsetenv("TZ");
    tzset();
  }
};

TEST(DateTime, WritesAndReadsBackTheStoredForm) {
  // Among the cases are the first moment, which is also the default value, a leap day and the last
  // second of the year 9999.
  for (auto [time, text] :
       {std::pair(DateTime(2025, 3, 7, 14, 5, 9), "03/07/2025 14:05:09"), std::pair(DateTime(), "01/01/0001 00:00:00"),
        std::pair(DateTime(2024, 2, 29), "02/29/2024 00:00:00"),
        std::pair(DateTime(9999, 12, 31, 23, 59, 59), "12/31/9999 23:59:59")}) {
    EXPECT_EQ(time.ToText(), text);
    DateTime read;
    EXPECT_TRUE(DateTime::Parse(text, read));
    EXPECT_EQ(read, time);
  }
}

TEST(DateTime, ReadsOtherFormsToo) {
  struct Case {
    const char* text;
    DateTime expected;
    DateTime::Kind kind = DateTime::Kind::Unspecified;
  };
  // An offset is taken off to get UTC: 01:05:09 at +02:30 is 22:35:09 on the day before, and 23:00
  // at -0100 is midnight of the new year. 12:05 AM is five past midnight.
  for (auto& c :
       std::initializer_list<Case>{{" 3/7/2025 2:05:09 pm ", {2025, 3, 7, 14, 5, 9}},
                                   {"3/7/25 12:05 AM", {2025, 3, 7, 0, 5}},
                                   {"2025-03-07", {2025, 3, 7}},
                                   {"2025-03-07T14:05:09.250Z", DateTime(2025, 3, 7, 14, 5, 9).AddSeconds(0.25), utc},
                                   {"2025-03-07 14:05:09 UTC", {2025, 3, 7, 14, 5, 9}, utc},
                                   {"2025-03-07T01:05:09+02:30", {2025, 3, 6, 22, 35, 9}, utc},
                                   {"2025-12-31T23:00:00-0100", {2026, 1, 1}, utc}}) {
    DateTime read;
    EXPECT_TRUE(DateTime::Parse(c.text, read)) << c.text;
    EXPECT_EQ(read, c.expected) << c.text << " gave " << read.ToText();
    // Equality does not look at the kind: the expected dates have none, yet they equal those read
    // as UTC. So the kind needs a check of its own.
    EXPECT_EQ(read.GetKind(), c.kind) << c.text;
  }
}

TEST(DateTime, RefusesWhatIsNoDate) {
  for (const char* text :
       {"", "never", "12", "02/30/2025", "13/01/2025", "01/01/0000", "01/01/2025 24:00:00", "1/1/2025 1:60",
        "1/1/2025 13:00 PM", "1/1/2025 x", "1/1-2025", "2025-01-01T", "2025-01-01T10:00:00+99:00", "01/01/20250"}) {
    // Starts from another valid date to show that a failed Parse leaves its target alone.
    DateTime read(2000, 1, 1);
    EXPECT_FALSE(DateTime::Parse(text, read)) << text;
    EXPECT_EQ(read, DateTime(2000, 1, 1));
  }
  EXPECT_THROW(DateTime(2025, 2, 29), std::out_of_range);
}

TEST(DateTime, FormatsAsAsked) {
  DateTime time = DateTime(2025, 3, 7, 14, 5, 9, utc).AddSeconds(0.25);
  for (auto [format, text] :
       {std::pair("yyyy-MM-dd HH:mm:ss", "2025-03-07 14:05:09"),
        std::pair("yyyy-MM-dd_hh-mm-ss-tt", "2025-03-07_02-05-09-PM"), std::pair("MM/dd/yy", "03/07/25"),
        std::pair("dddd, MMM d", "Friday, Mar 7"), std::pair("s.fff", "9.250"),
        std::pair(DateTime::iso.data(), "2025-03-07T14:05:09.25Z")}) {
    EXPECT_EQ(time.ToText(format), text);
  }
  // The iso form writes only what there is: no fraction for whole seconds, and no Z for a date
  // without a kind. The quarter second above becomes .25, without a trailing zero.
  EXPECT_EQ(DateTime(2025, 3, 7).ToText(DateTime::iso), "2025-03-07T00:00:00");
}

TEST(DateTime, CountsOnTheCalendar) {
  // A day that the target month lacks becomes its last one: January 31 turns into February 29.
  EXPECT_EQ(DateTime(2024, 1, 31).AddMonths(1), DateTime(2024, 2, 29));
  EXPECT_EQ(DateTime(2024, 1, 31, 5).AddMonths(-2), DateTime(2023, 11, 30, 5));
  EXPECT_EQ(DateTime(2024, 12, 31).AddDays(1), DateTime(2025, 1, 1));
  EXPECT_EQ(DateTime(2024, 12, 31).DayOfYear(), 366);
  // The leap day of 2024 came before this span, so it has 365 days and not 366.
  EXPECT_EQ((DateTime(2025, 3, 7) - DateTime(2024, 3, 7)).TotalDays(), 365);
  EXPECT_EQ(DateTime(2025, 3, 7, 14).Date(), DateTime(2025, 3, 7));
  // "Never" minus a cooldown, or a server's huge number of seconds, must not wrap around.
  EXPECT_EQ(DateTime().AddDays(-1), DateTime());
  EXPECT_EQ(DateTime(2025, 1, 1).AddSeconds(1e30), DateTime::Max());
  EXPECT_EQ(DateTime::Max() + TimeSpan::FromTicks(1), DateTime::Max());
}

TEST(DateTime, KeepsEveryTickAndTheKindInItsCode) {
  DateTime time = DateTime(2025, 3, 7, 14, 5, 9, utc) + TimeSpan::FromTicks(1);
  // The lower 62 bits count the ticks: less 2^62 for UTC, this is 638769531090000001, whose last
  // digit is the tick added above. A double could not hold that many digits.
  EXPECT_EQ(time.ToCode(), 5250455549517387905) << "UTC is the 1 in the top two bits";
  EXPECT_EQ(DateTime::FromCode(time.ToCode()), time);
  EXPECT_EQ(DateTime::FromCode(time.ToCode()).GetKind(), utc);
}

TEST(DateTime, FollowsTheDevicesZone) {
  // A POSIX rule: five hours behind UTC, and four from March to November. So noon UTC is 7 in
  // January and 8 in July.
  Zone newYork("EST5EDT,M3.2.0,M11.1.0");
  EXPECT_EQ(DateTime(2025, 1, 1, 12, 0, 0, utc).ToLocal(), DateTime(2025, 1, 1, 7));
  EXPECT_EQ(DateTime(2025, 7, 1, 12, 0, 0, utc).ToLocal(), DateTime(2025, 7, 1, 8));
  // A date without a kind is taken as local time here.
  EXPECT_EQ(DateTime(2025, 7, 1, 8).ToUtc(), DateTime(2025, 7, 1, 12));
  EXPECT_EQ(DateTime(2025, 7, 1, 12, 0, 0, utc).ToLocal().ToText(DateTime::iso), "2025-07-01T08:00:00-04:00");
  // Five hours before the first moment there is no date, so it stays where it is.
  EXPECT_EQ(DateTime().ToLocal(), DateTime());
}

TEST(TimeSpan, ShowsItsParts) {
  TimeSpan span = TimeSpan::FromDays(1) + TimeSpan::FromSeconds(2 * 3600 + 3 * 60 + 4.5);
  // Days and the fraction are written only when there are some, as the next check shows; the
  // fraction has seven digits, one tick being the last.
  EXPECT_EQ(span.ToText(), "1.02:03:04.5000000");
  EXPECT_EQ((-TimeSpan::FromMinutes(90)).ToText(), "-01:30:00");
  EXPECT_EQ(span.Hours(), 2);
  // Hours is only the part beside the days, while TotalHours counts the day too: 24 + 2 and the
  // rest.
  EXPECT_DOUBLE_EQ(span.TotalHours(), 26 + 3.0 / 60 + 4.5 / 3600);
}

TEST(DeviceClock, StandsStillOrMovesAsAsked) {
  // The sign in such a rule is reversed: -1 means one hour ahead of UTC, which puts 23:30 into the
  // next year.
  Zone madrid("CET-1CEST,M3.5.0,M10.5.0/3");
  DeviceClock::StopAt({2025, 12, 31, 23, 30});
  EXPECT_EQ(DeviceClock::UtcNow(), DateTime(2025, 12, 31, 23, 30));
  EXPECT_EQ(DeviceClock::LocalNow(), DateTime(2026, 1, 1, 0, 30));
  DeviceClock::Shift(TimeSpan::FromDays(1));
  EXPECT_EQ(DeviceClock::UtcNow(), DateTime(2026, 1, 1, 23, 30));
  DeviceClock::Reset();
  DateTime before = DeviceClock::UtcNow();
  EXPECT_GT(before, DateTime(2025, 1, 1));
  DeviceClock::Shift(-TimeSpan::FromDays(1));
  // The clock now runs a day behind. Asking for 23 hours leaves an hour for the time that passes
  // between the two readings.
  EXPECT_LT(DeviceClock::UtcNow(), before - TimeSpan::FromHours(23));
  DeviceClock::Reset();
}
}  // namespace
