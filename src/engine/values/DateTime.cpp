/*
 * Converts between a count of ticks since the start of year 1 and calendar fields, time zones and
 * text. Calculated moments pass through FromTicks, which clamps them into the supported range,
 * whereas the constructor from fields throws. std::chrono does the calendar work and the C library
 * knows the zone rules. Parse moves one Scanner over the text through date, time and zone in that
 * order, while ToText walks its format by runs of equal letters.
 */
#include "engine/values/DateTime.h"

#include <algorithm>
#include <chrono>
#include <ctime>
#include <stdexcept>

namespace {
using namespace std::chrono;

constexpr sys_days firstDay = year(1) / 1 / 1;
// One tick before year 10000 begins.
constexpr int64_t lastTick = (sys_days(year(10000) / 1 / 1) - firstDay).count() * TimeSpan::ticksPerDay - 1;
constexpr int64_t unixTicks = (sys_days() - firstDay).count() * TimeSpan::ticksPerDay;

year_month_day Calendar(int64_t ticks) { return firstDay + days(ticks / TimeSpan::ticksPerDay); }

// Pads but never cuts: 5 at width 2 gives "05", and 2025 at width 1 stays "2025".
std::string Padded(int64_t number, size_t width) {
  std::string digits = std::to_string(number);
  return std::string(width > digits.size() ? width - digits.size() : 0, '0') + digits;
}

constexpr const char* monthNames[] = {"January", "February", "March",     "April",   "May",      "June",
                                      "July",    "August",   "September", "October", "November", "December"};
constexpr const char* dayNames[] = {"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};

// Width 3 gives "Mar", anything wider "March".
std::string Name(const char* name, size_t width) { return width > 3 ? name : std::string(name, 3); }

std::string ZoneText(const DateTime& time) {
  if (time.GetKind() == DateTime::Kind::Unspecified) return "";
  if (time.GetKind() == DateTime::Kind::Utc) return "Z";
  auto minutes = static_cast<int>((time - time.ToUtc()).TotalMinutes());
  // The sign is split off first, so that -330 minutes divide into 5 and 30 and give "-05:30".
  int size = std::abs(minutes);
  return (minutes < 0 ? "-" : "+") + Padded(size / 60, 2) + ":" + Padded(size % 60, 2);
}

// Reads a text from front to back; every step says whether it found what it wants.
struct Scanner {
  std::string_view text;

  // Where only blanks are left the search gives npos, which min turns into the whole length.
  void Blanks() { text.remove_prefix(std::min(text.find_first_not_of(" \t\r\n"), text.size())); }
  bool Take(char c) {
    if (!text.starts_with(c)) return false;
    text.remove_prefix(1);
    return true;
  }
  bool Word(std::string_view word) {
    // Clearing bit 0x20 makes an ASCII letter upper case, so `word` has to be in capitals. Without
    // a match the text stays where it was.
    bool same = text.size() >= word.size() &&
                std::equal(word.begin(), word.end(), text.begin(), [](char a, char b) { return a == (b & ~0x20); });
    if (same) text.remove_prefix(word.size());
    return same;
  }
  // Up to `most` digits; gives how many there were.
  size_t Number(int& number, size_t most) {
    number = 0;
    size_t count = 0;
    while (count < most && count < text.size() && text[count] >= '0' && text[count] <= '9') {
      number = number * 10 + (text[count++] - '0');
    }
    text.remove_prefix(count);
    return count;
  }
};

// The length of the first number decides the order: "2025-03-07" starts with the year,
// "03/07/2025" with the month. The second separator must equal the first.
bool ReadDate(Scanner& scanner, year_month_day& date) {
  int parts[3];
  size_t first = scanner.Number(parts[0], 4);
  char separator = scanner.text.empty() ? ' ' : scanner.text[0];
  if (!first || (separator != '/' && separator != '-' && separator != '.')) return false;
  scanner.Take(separator);
  if (!scanner.Number(parts[1], 2) || !scanner.Take(separator)) return false;
  size_t last = scanner.Number(parts[2], 4);
  if (!last) return false;
  if (first > 2) {
    date = year(parts[0]) / parts[1] / parts[2];
  } else {
    // Years of one or two digits below 50 belong to 2000 and later, the others to the 1900s: 49 is
    // 2049 and 50 is 1950.
    int century = last > 2 ? 0 : parts[2] < 50 ? 2000 : 1900;
    date = year(century + parts[2]) / parts[0] / parts[1];
  }
  return date.ok() && date.year() >= year(1);
}

bool ReadTime(Scanner& scanner, int64_t& ticks) {
  int hour, minute, second = 0;
  if (!scanner.Number(hour, 2) || !scanner.Take(':') || !scanner.Number(minute, 2)) return false;
  if (scanner.Take(':') && !scanner.Number(second, 2)) return false;
  int64_t fraction = 0;
  if (scanner.Take('.')) {
    int digit;
    if (!scanner.Number(digit, 1)) return false;
    // Each digit is worth a tenth of the one before. ".25" adds 2 * 1,000,000 and 5 * 100,000,
    // which is 2,500,000 ticks or a quarter of a second. After seven digits the unit reaches 0.
    for (int64_t unit = TimeSpan::ticksPerSecond / 10; unit; unit /= 10) {
      fraction += digit * unit;
      if (!scanner.Number(digit, 1)) break;
    }
    while (scanner.Number(digit, 1)) continue;  // finer than a tick
  }
  scanner.Blanks();
  bool before = scanner.Word("AM"), after = !before && scanner.Word("PM");
  if (before || after) {
    if (hour < 1 || hour > 12) return false;
    // 12 AM becomes 0, 12 PM stays 12 and 3 PM becomes 15.
    hour = hour % 12 + (after ? 12 : 0);
  }
  if (hour > 23 || minute > 59 || second > 59) return false;
  ticks = (hour * 3600 + minute * 60 + second) * TimeSpan::ticksPerSecond + fraction;
  return true;
}

// False for a bad zone; `given` says whether there was one.
bool ReadZone(Scanner& scanner, int& minutes, bool& given) {
  minutes = 0;
  given = scanner.Word("Z") || scanner.Word("UTC") || scanner.Word("GMT");
  bool minus = !given && scanner.Take('-');
  // No zone at all is fine too; whatever else stands here is left for Parse to refuse.
  if (given || (!minus && !scanner.Take('+'))) return true;
  given = true;
  int hours;
  if (scanner.Number(hours, 2) != 2) return false;
  // "+05", "+0530" and "+05:30" are accepted, but not a colon with nothing behind it.
  if (scanner.Take(':') && scanner.text.empty()) return false;
  scanner.Number(minutes, 2);
  if (hours > 14 || minutes > 59) return false;
  minutes = (hours * 60 + minutes) * (minus ? -1 : 1);
  return true;
}
}  // namespace

DateTime::DateTime(int y, int m, int d, int hour, int minute, int second, Kind kind) : kind(kind) {
  year_month_day date = year(y) / m / d;
  if (y < 1 || y > 9999 || !date.ok() || hour < 0 || hour > 23 || minute < 0 || minute > 59 || second < 0 ||
      second > 59)
    throw std::out_of_range("no such date");
  ticks = (sys_days(date) - firstDay).count() * TimeSpan::ticksPerDay +
          (hour * 3600 + minute * 60 + second) * TimeSpan::ticksPerSecond;
}

DateTime DateTime::FromTicks(int64_t ticks, Kind kind) {
  DateTime result;
  result.ticks = std::clamp<int64_t>(ticks, 0, lastTick);
  result.kind = kind;
  return result;
}

DateTime DateTime::Max() { return FromTicks(lastTick); }

int DateTime::DaysInMonth(int y, int m) { return static_cast<int>(static_cast<unsigned>((year(y) / m / last).day())); }

int DateTime::Year() const { return static_cast<int>(Calendar(ticks).year()); }
int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(Calendar(ticks).month())); }
int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(Calendar(ticks).day())); }
int DateTime::DayOfYear() const { return (Date() - DateTime(Year(), 1, 1)).Days() + 1; }

DateTime DateTime::AddMonths(int count) const {
  auto date = Calendar(ticks);
  auto target = date.year() / date.month() + months(count);
  if (target.year() < year(1)) return FromTicks(0, kind);
  if (target.year() > year(9999)) return FromTicks(lastTick, kind);
  // The day is cut to the length of the target month, so 31 March 2024 less one month is 29
  // February. Without this the date would not exist.
  auto day = std::min(date.day(), (target / last).day());
  return FromTicks((sys_days(target / day) - firstDay).count() * TimeSpan::ticksPerDay, kind) + TimeOfDay();
}

DateTime DateTime::operator+(TimeSpan span) const {
  return FromTicks((TimeSpan::FromTicks(ticks) + span).Ticks(), kind);
}

DateTime DateTime::ToUtc() const {
  if (kind == Kind::Utc) return *this;
  // Before 1970 both parts are zero or negative, so adding them up again still gives the exact
  // moment.
  int64_t seconds = (ticks - unixTicks) / TimeSpan::ticksPerSecond,
          rest = (ticks - unixTicks) % TimeSpan::ticksPerSecond;
  time_t asUtc = seconds;
  tm parts;
  // This only splits the wall clock time into fields. mktime below reads the same fields as local
  // time, which yields the real UTC seconds.
  gmtime_r(&asUtc, &parts);
  // Lets mktime find out whether daylight saving applied; the 0 from gmtime_r would claim that it
  // did not.
  parts.tm_isdst = -1;
  // mktime knows whole seconds only, so the fraction is carried past it.
  return FromTicks(mktime(&parts) * TimeSpan::ticksPerSecond + rest + unixTicks, Kind::Utc);
}

DateTime DateTime::ToLocal() const {
  if (kind == Kind::Local) return *this;
  time_t seconds = (ticks - unixTicks) / TimeSpan::ticksPerSecond;
  tm parts;
  localtime_r(&seconds, &parts);
  // tm_gmtoff counts seconds east of UTC at that very moment, daylight saving included.
  return FromTicks(ticks + parts.tm_gmtoff * TimeSpan::ticksPerSecond, Kind::Local);
}

std::string DateTime::ToText(std::string_view format) const {
  std::string text;
  for (size_t at = 0, width; at < format.size(); at += width) {
    char sign = format[at];
    // The width is the length of the run of one letter; for the last run npos is replaced by the
    // format's end.
    width = std::min(format.find_first_not_of(sign, at), format.size()) - at;
    switch (sign) {
      case 'y':
        text += Padded(width > 2 ? Year() : Year() % 100, width);
        break;
      case 'M':
        text += width > 2 ? Name(monthNames[Month() - 1], width) : Padded(Month(), width);
        break;
      case 'd':
        text += width > 2 ? Name(dayNames[DayOfWeek()], width) : Padded(Day(), width);
        break;
      case 'H':
        text += Padded(Hour(), width);
        break;
      case 'h':
        // Hour 0 gives 11 % 12 + 1 = 12, and hour 13 gives 24 % 12 + 1 = 1.
        text += Padded((Hour() + 11) % 12 + 1, width);
        break;
      case 'm':
        text += Padded(Minute(), width);
        break;
      case 's':
        text += Padded(Second(), width);
        break;
      case 'f':
      case 'F': {
        // Padding to seven digits comes before the cut, so that 500,000 ticks read "0500000" and
        // "ff" shows "05".
        std::string digits = Padded(ticks % TimeSpan::ticksPerSecond, 7).substr(0, width);
        if (sign == 'F') digits.erase(digits.find_last_not_of('0') + 1);
        // With no fraction left its point goes as well: "09." becomes "09".
        if (digits.empty() && text.ends_with('.')) text.pop_back();
        text += digits;
        break;
      }
      case 't':
        text += std::string_view(Hour() < 12 ? "AM" : "PM").substr(0, width);
        break;
      case 'K':
        text += ZoneText(*this);
        break;
      default:
        text.append(width, sign);
    }
  }
  return text;
}

// `result` changes only when the whole text could be read.
bool DateTime::Parse(std::string_view text, DateTime& result) {
  Scanner scanner{text};
  scanner.Blanks();
  year_month_day date;
  if (!ReadDate(scanner, date)) return false;
  int64_t time = 0;
  int zone = 0;
  bool zoned = false;
  bool mark = scanner.Word("T");
  if (!mark) scanner.Blanks();
  // After a "T" a time must follow; without one the date may stand alone and means midnight.
  if (mark || !scanner.text.empty()) {
    if (!ReadTime(scanner, time)) return false;
    scanner.Blanks();
    if (!ReadZone(scanner, zone, zoned)) return false;
    scanner.Blanks();
    if (!scanner.text.empty()) return false;
  }
  int64_t ticks = (sys_days(date) - firstDay).count() * TimeSpan::ticksPerDay + time;
  // 14:00+02:00 is 12:00 in UTC, hence the minus. A text without a zone keeps its digits and stays
  // unspecified.
  result = FromTicks(ticks - zone * 60 * TimeSpan::ticksPerSecond, zoned ? Kind::Utc : Kind::Unspecified);
  return true;
}

DateTime DateTime::FromCode(int64_t code) {
  auto bits = static_cast<uint64_t>(code);
  // The two top bits hold the kind and the lower 62 the ticks. Three is no kind and reads as
  // Local.
  return FromTicks(static_cast<int64_t>(bits & ~(uint64_t{3} << 62)),
                   static_cast<Kind>(std::min<uint64_t>(bits >> 62, 2)));
}
