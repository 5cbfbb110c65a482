/*
 * Turns numbers, moments and plain texts into display text by a pattern and a culture. FormatText
 * scans a text for placeholders and hands each valid one to FormatArgument::ToText, which
 * FormatNumber calls directly. The pattern of a number passes through Expand, which spells out
 * short forms such as N0, then Read, which splits it into signs and digit counts, and last
 * WriteNumber, which rounds and puts the pieces together. Nothing is kept between calls.
 */
#include "engine/values/Format.h"

#include <algorithm>
#include <charconv>
#include <stdexcept>

namespace {
// What a pattern of digits asks for.
struct Pattern {
  std::string before, after;   // signs around the number
  size_t whole = 0;            // digits before the point, at least
  size_t least = 0, most = 0;  // digits behind it
  bool grouped = false, percent = false;
};

Pattern Read(std::string_view text) {
  Pattern pattern;
  bool digits = false, behind = false;
  for (char c : text) {
    // '%' is noted here and still falls through to the last branch, so it also appears in the
    // result.
    pattern.percent |= c == '%';
    if (c == '0' || c == '#') {
      digits = true;
      if (!behind) {
        // Counting starts at the first '0', so "#,##0" asks for one digit and "0##" for three.
        pattern.whole += c == '0' || pattern.whole;
      } else {
        pattern.most++;
        // The last '0' decides: "0.#0" shows two digits at least, "0.0#" one or two.
        if (c == '0') pattern.least = pattern.most;
      }
    } else if (c == '.' && !behind) {
      behind = true;
    } else if (c == ',' && digits && !behind) {
      pattern.grouped = true;
    } else {
      (digits ? pattern.after : pattern.before) += c;
    }
  }
  return pattern;
}

std::string WriteNumber(Decimal number, const Pattern& pattern, const Culture& culture) {
  if (pattern.percent) number *= 100;
  // Scaling to percent must come first: 0.125 by "#0%" becomes 12.5 and then rounds to 13.
  number = number.RoundAwayFromZero(static_cast<int>(std::min<size_t>(pattern.most, 28)));
  std::string whole = number.Abs().ToText(), fraction;
  if (size_t point = whole.find('.'); point != whole.npos) {
    fraction = whole.substr(point + 1);
    whole.resize(point);
  }
  // A lone 0 comes back only if the pattern asks for it: 0.5 is ".5" by "#.#" and "0.5" by "0.#".
  if (whole == "0") whole.clear();
  if (whole.size() < pattern.whole) whole.insert(0, pattern.whole - whole.size(), '0');
  if (pattern.grouped) {
    // Going from the right keeps the places still to come valid: 1234567 is split at 4, then at 1.
    for (size_t at = whole.size(); at > 3;) whole.insert(at -= 3, culture.group);
  }
  while (fraction.size() > pattern.least && fraction.back() == '0') fraction.pop_back();
  if (fraction.size() < pattern.least) fraction.resize(pattern.least, '0');
  if (!fraction.empty()) fraction.insert(0, culture.point);
  return (number < 0 ? "-" : "") + pattern.before + whole + fraction + pattern.after;
}

// D2, N0 and their like as a pattern of digits; anything else comes back as it is.
std::string Expand(std::string_view pattern, const Culture& culture) {
  std::string text(pattern);
  char kind = pattern.empty() ? ' ' : pattern[0];
  int places = kind == 'D' ? 1 : 2;
  const char *first = pattern.data() + 1, *last = pattern.data() + pattern.size();
  if (kind != 'D' && kind != 'N' && kind != 'F' && kind != 'C') return text;
  // With no digits after the letter the default stands. If the rest is not wholly a number, this
  // is an ordinary pattern that happens to begin with such a letter.
  if (first != last && std::from_chars(first, last, places).ptr != last) return text;
  std::string zeros(static_cast<size_t>(std::clamp(places, 0, 28)), '0');
  if (kind == 'D') return zeros.empty() ? "0" : zeros;
  std::string amount = (kind == 'F' ? "0." : "#,##0.") + zeros;
  // The currency text must contain a '*', which marks where the amount goes.
  return kind == 'C' ? std::string(culture.currency).replace(culture.currency.find('*'), 1, amount) : amount;
}

// A number too large for Decimal is kept as finished text, so patterns no longer affect it.
template <typename Number>
std::variant<std::string, Decimal, DateTime> FromBinary(Number number) {
  try {
    return Decimal(number);
  } catch (const std::overflow_error&) {
    char text[64];
    return std::string(text, std::to_chars(text, std::end(text), number).ptr);
  }
}
}  // namespace

FormatArgument::FormatArgument(float number) : value(FromBinary(number)) {}
FormatArgument::FormatArgument(double number) : value(FromBinary(number)) {}

std::string FormatArgument::ToText(std::string_view pattern, const Culture& culture) const {
  if (auto text = std::get_if<std::string>(&value)) return *text;
  if (auto time = std::get_if<DateTime>(&value)) {
    if (!pattern.empty()) return time->ToText(pattern);
    return time->ToText(culture.shortDate) + " " + time->ToText(culture.shortTime);
  }
  auto& number = std::get<Decimal>(value);
  std::string digits = Expand(pattern, culture);
  // A pattern without '0' or '#', the empty one included, gives the number with all its digits and
  // only the point of the culture.
  if (digits.find_first_of("0#") != digits.npos) return WriteNumber(number, Read(digits), culture);
  std::string text = number.ToText();
  size_t point = text.find('.');
  return point == text.npos ? text : text.replace(point, 1, culture.point);
}

std::string FormatNumber(const FormatArgument& number, std::string_view pattern, const Culture& culture) {
  return number.ToText(pattern, culture);
}

std::string FormatText(std::string_view text, std::span<const FormatArgument> arguments, const Culture& culture) {
  std::string result;
  for (size_t at = 0; at < text.size(); at++) {
    char c = text[at];
    // At the last character the second substr is empty, so a brace there never counts as doubled.
    if ((c == '{' || c == '}') && text.substr(at + 1, 1) == text.substr(at, 1)) {
      result += c;
      at++;
      continue;
    }
    size_t end = c == '{' ? text.find('}', at) : text.npos;
    if (end != text.npos) {
      const char *first = text.data() + at + 1, *last = text.data() + end;
      // This start value is itself out of range, so a placeholder without a readable index fails
      // the test below and is copied unchanged.
      size_t index = arguments.size();
      const char* colon = std::from_chars(first, last, index).ptr;
      if (index < arguments.size() && (colon == last || *colon == ':')) {
        std::string_view pattern(std::min(colon + 1, last), last);
        result += arguments[index].ToText(pattern, culture);
        // Jumps past the placeholder; braces inside an inserted argument are not looked at again.
        at = end;
        continue;
      }
    }
    result += c;
  }
  return result;
}
