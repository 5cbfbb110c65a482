/*
 * Calculates with decimal numbers made of a 96-bit whole number, a scale that counts the digits
 * behind the point, and a sign. Sums, products, quotients and parsed texts are first built with
 * more digits than can be kept, then Fit rounds them or reports an overflow. Binary floating point
 * is converted by way of text, so it relies on Parse and ToText. The same value can have several
 * scales, such as 1.5 and 1.50, which comparison and hashing have to even out.
 */
#include "engine/values/Decimal.h"

#include <array>
#include <charconv>
#include <cmath>
#include <stdexcept>

namespace {
using Number128 = unsigned __int128;
constexpr Number128 largest = (Number128{1} << 96) - 1;
constexpr int mostPlaces = 28;

[[noreturn]] void Overflow() { throw std::overflow_error("the decimal number is too large"); }

// The entry at i is 10 to the power of i; the last, at 28, still fits in 96 bits.
constexpr auto powers = [] {
  std::array<Number128, mostPlaces + 1> table{1};
  for (size_t i = 1; i < table.size(); i++) table[i] = table[i - 1] * 10;
  return table;
}();

// from_chars sees the exact digits and rounds once, whereas dividing a converted number by a power
// of ten could round twice.
template <typename Number>
Number Nearest(const Decimal& value) {
  std::string text = value.ToText();
  Number number = 0;
  std::from_chars(text.data(), text.data() + text.size(), number);
  return number;
}

// The first `digits` digits of a binary number, which are what its writer meant.
template <typename Number>
Decimal FromBinary(Number number, int digits) {
  // Infinity and NaN have no decimal form.
  if (!std::isfinite(number)) Overflow();
  char text[64];
  // Scientific form puts one digit before the point, hence digits - 1 behind it. 0.1f gives
  // "1.000000e-01", which without its zeros is parsed as "1.e-01", exactly 0.1.
  auto end = std::to_chars(text, std::end(text), number, std::chars_format::scientific, digits - 1).ptr;
  char* exponent = std::find(text, end, 'e');
  char* last = exponent;
  while (last[-1] == '0') last--;
  Decimal result;
  if (!Decimal::Parse(std::string(text, last) + std::string(exponent, end), result, true)) Overflow();
  return result == 0 ? 0 : result;  // without the zeros of what was too small
}
}  // namespace

// Room for sums and products before they are rounded: 256 bits, the lowest limb first.
struct Decimal::Wide {
  std::array<uint64_t, 4> limbs{};

  explicit Wide(Number128 number) : limbs{static_cast<uint64_t>(number), static_cast<uint64_t>(number >> 64)} {}

  void MultiplyAdd(uint64_t factor, uint64_t added) {
    for (uint64_t& limb : limbs) {
      // The largest possible product plus the largest carry still fits in 128 bits. What leaves
      // the top limb is lost, so callers have to keep their numbers below 256 bits.
      Number128 sum = Number128{limb} * factor + added;
      limb = static_cast<uint64_t>(sum);
      added = static_cast<uint64_t>(sum >> 64);
    }
  }

  uint64_t Divide(uint64_t divisor) {
    uint64_t rest = 0;
    // Long division from the highest limb down. The rest is always below the divisor, so each
    // partial quotient fits in one limb.
    for (size_t i = limbs.size(); i-- > 0;) {
      Number128 part = Number128{rest} << 64 | limbs[i];
      limbs[i] = static_cast<uint64_t>(part / divisor);
      rest = static_cast<uint64_t>(part % divisor);
    }
    return rest;
  }

  // A zero or negative count does nothing, which the comparison of two decimals relies on.
  void ShiftLeft(int digits) {
    while (digits-- > 0) MultiplyAdd(10, 0);
  }

  Wide& operator+=(const Wide& other) {
    Number128 carry = 0;
    for (size_t i = 0; i < limbs.size(); i++) {
      carry += Number128{limbs[i]} + other.limbs[i];
      limbs[i] = static_cast<uint64_t>(carry);
      carry >>= 64;
    }
    return *this;
  }

  // `other` must not be the larger one, which operator+ makes sure of by comparing first.
  Wide& operator-=(const Wide& other) {
    uint64_t borrow = 0;
    for (size_t i = 0; i < limbs.size(); i++) {
      Number128 part = Number128{limbs[i]} - other.limbs[i] - borrow;
      limbs[i] = static_cast<uint64_t>(part);
      // A difference below zero wraps around and fills the upper half, which shows the borrow.
      borrow = part >> 64 ? 1 : 0;
    }
    return *this;
  }

  std::strong_ordering operator<=>(const Wide& other) const {
    // Limbs are compared from the highest down, hence the reverse iterators.
    return std::lexicographical_compare_three_way(limbs.rbegin(), limbs.rend(), other.limbs.rbegin(),
                                                  other.limbs.rend());
  }

  bool Fits() const { return !limbs[3] && !limbs[2] && limbs[1] <= UINT32_MAX; }
  Number128 Low() const { return Number128{limbs[1]} << 64 | limbs[0]; }
};

// Zero never keeps a minus sign, otherwise the comparison, which looks at signs first, would tell
// it from plain zero.
Decimal::Decimal(Number128 digits, int scale, bool negative)
    : low(static_cast<uint64_t>(digits)),
      high(static_cast<uint32_t>(digits >> 64)),
      scale(static_cast<uint8_t>(scale)),
      negative(negative && digits) {
  if (digits > largest) Overflow();
}

Decimal::Decimal(float number) : Decimal(FromBinary(number, 7)) {}
Decimal::Decimal(double number) : Decimal(FromBinary(number, 15)) {}

// Gives up digits behind the point, rounding once and to even, until the number fits.
Decimal Decimal::Fit(Wide digits, int scale, bool negative) {
  uint64_t dropped = 0;
  bool more = false;  // anything but zeros behind the dropped digit
  while (true) {
    if (digits.Fits() && scale <= mostPlaces) {
      Number128 result = digits.Low();
      // Exactly half goes to the even neighbour: 2.5 becomes 2 and 3.5 becomes 4. For 2.51 the 1
      // is dropped first and sets `more`, so the 5 after it rounds up to 3.
      if (dropped > 5 || (dropped == 5 && (more || result % 2))) result++;
      // Rounding up may itself pass the limit. Then one more digit goes, and the choice is made
      // again from the unrounded digits.
      if (result <= largest) return {result, scale, negative};
    }
    if (scale == 0) Overflow();
    more |= dropped != 0;
    dropped = digits.Divide(10);
    scale--;
  }
}

// `anyForm` also admits currency signs, a sign at the end, parentheses for a negative number, and
// an exponent. On failure `result` stays as it was.
bool Decimal::Parse(std::string_view text, Decimal& result, bool anyForm) {
  auto blank = [](char c) { return c == ' ' || (c >= '\t' && c <= '\r'); };
  auto trim = [&] {
    while (!text.empty() && blank(text.front())) text.remove_prefix(1);
    while (!text.empty() && blank(text.back())) text.remove_suffix(1);
  };
  auto take = [&](std::string_view sign) {
    if (!text.starts_with(sign)) return false;
    text.remove_prefix(sign.size());
    trim();
    return true;
  };
  trim();
  bool enclosed = anyForm && text.starts_with('(') && text.ends_with(')');
  if (enclosed) text = text.substr(1, text.size() - 2);
  trim();
  if (anyForm) take("$") || take("¤");
  bool minus = take("-"), signed_ = minus || take("+");
  if (anyForm) take("$") || take("¤");
  if (anyForm && !signed_ && !text.empty() && (text.back() == '-' || text.back() == '+')) {
    minus = text.back() == '-';
    signed_ = true;
    text.remove_suffix(1);
    trim();
  }
  if (enclosed && signed_) return false;

  Wide digits(0);
  int scale = 0, count = 0;
  bool point = false, any = false;
  size_t at = 0;
  for (; at < text.size(); at++) {
    char c = text[at];
    // Commas are skipped between the first digit and the point, wherever they stand: "1,2,3" reads
    // as 123.
    if (c == ',' && any && !point) continue;
    if (c == '.' && !point) {
      point = true;
      continue;
    }
    if (c < '0' || c > '9') break;
    any = true;
    if (count < 60) {  // far more than can be kept; the rest only moves the point
      digits.MultiplyAdd(10, static_cast<uint64_t>(c - '0'));
      // Zeros in front do not use up the limit.
      if (count || c != '0') count++;
      scale += point;
    } else {
      // A digit skipped before the point still makes the number ten times larger, which a lower
      // scale records. Behind the point it changes nothing.
      scale -= !point;
    }
  }
  if (!any) return false;
  if (anyForm && at < text.size() && (text[at] == 'e' || text[at] == 'E')) {
    const char *first = text.data() + at + 1, *last = text.data() + text.size();
    if (first < last && *first == '+') first++;
    int exponent = 0;
    auto [end, error] = std::from_chars(first, last, exponent);
    if (error != std::errc() || end != last || exponent < -1000 || exponent > 1000) return false;
    // "1.5e3" has digits 15 and scale 1, which becomes -2, so the digits are later shifted to
    // 1500.
    scale -= exponent;
    at = text.size();
  }
  if (at < text.size()) return false;
  // For zero an extreme exponent has no meaning, so its scale is simply brought into range.
  if (count == 0) scale = std::clamp(scale, 0, mostPlaces);
  // The largest number has 29 digits. Refusing longer ones here keeps the shift below within the
  // 256 bits.
  if (scale < 0 && count - scale > mostPlaces + 1) return false;
  if (scale < 0) digits.ShiftLeft(-scale);
  try {
    result = Fit(digits, std::max(scale, 0), minus || enclosed);
    return true;
  } catch (const std::overflow_error&) {
    return false;
  }
}

std::string Decimal::ToText() const {
  std::string text;
  Number128 digits = Digits();
  // Digits come out last to first and are reversed at the end. Going on up to the scale supplies
  // the zeros in front: digits 5 with scale 2 give "0.05".
  for (int place = 0; digits || place <= scale; place++, digits /= 10) {
    if (place == scale && scale) text += '.';
    text += static_cast<char>('0' + static_cast<int>(digits % 10));
  }
  if (negative) text += '-';
  return {text.rbegin(), text.rend()};
}

int64_t Decimal::ToInteger(int64_t least, uint64_t most) const {
  // Drops everything behind the point, so -2.9 becomes -2.
  Number128 whole = Digits() / powers[scale];
  if (whole > (negative ? Magnitude(least) : Number128{most})) Overflow();
  auto bits = static_cast<uint64_t>(whole);
  // Negating without a sign is defined even for the least 64-bit number, whose magnitude has no
  // positive counterpart.
  return static_cast<int64_t>(negative ? 0 - bits : bits);
}

Decimal::operator float() const { return Nearest<float>(*this); }
Decimal::operator double() const { return Nearest<double>(*this); }

// `up` says from the kept digits, what is cut off and the half of the last kept place whether to go up by one.
template <typename Choice>
Decimal Decimal::Cut(int places, Choice up) const {
  if (places >= scale) return *this;
  // For 2.45 cut to one place the unit is 10, which leaves 24 kept, a rest of 5 and a half of 5.
  // Negative places count as none.
  Number128 unit = powers[scale - std::max(places, 0)];
  Number128 kept = Digits() / unit, rest = Digits() % unit;
  return {kept + (up(kept, rest, unit / 2) ? 1 : 0), std::max(places, 0), negative};
}

Decimal Decimal::Round(int places) const {
  // On a tie an odd last digit goes up: 2.45 gives 2.4 and 2.35 also gives 2.4.
  return Cut(places, [](auto kept, auto rest, auto half) { return rest > half || (rest == half && kept % 2); });
}
Decimal Decimal::RoundAwayFromZero(int places) const {
  return Cut(places, [](auto, auto rest, auto half) { return rest >= half; });
}
Decimal Decimal::Truncate(int places) const {
  return Cut(places, [](auto, auto, auto) { return false; });
}
Decimal Decimal::Floor() const {
  // Cut works on the magnitude, so going down means adding one to a negative number: -2.1 becomes
  // -3.
  return Cut(0, [this](auto, auto rest, auto) { return negative && rest; });
}
Decimal Decimal::Ceiling() const {
  return Cut(0, [this](auto, auto rest, auto) { return !negative && rest; });
}

Decimal operator+(const Decimal& a, const Decimal& b) {
  int scale = std::max(a.scale, b.scale);
  Decimal::Wide first(a.Digits()), second(b.Digits());
  // Both get the larger scale before they are added: 1.5 + 0.25 becomes 150 + 25 at scale 2.
  first.ShiftLeft(scale - a.scale);
  second.ShiftLeft(scale - b.scale);
  if (a.negative == b.negative) return Decimal::Fit(first += second, scale, a.negative);
  // With different signs the smaller magnitude is taken from the larger, whose sign the result
  // gets.
  if (first < second) return Decimal::Fit(second -= first, scale, b.negative);
  return Decimal::Fit(first -= second, scale, a.negative);
}

Decimal operator*(const Decimal& a, const Decimal& b) {
  Decimal::Wide product(a.Digits()), upper(a.Digits());
  product.MultiplyAdd(b.low, 0);
  upper.MultiplyAdd(b.high, 0);
  // The product with the upper 32 bits of b counts 2^64 times as much, so it moves up by one limb.
  upper.limbs = {0, upper.limbs[0], upper.limbs[1], upper.limbs[2]};
  return Decimal::Fit(product += upper, a.scale + b.scale, a.negative != b.negative);
}

Decimal operator/(const Decimal& a, const Decimal& b) {
  Number128 divisor = b.Digits();
  if (!divisor) throw std::domain_error("division by zero");
  Number128 result = a.Digits() / divisor, rest = a.Digits() % divisor;
  int scale = a.scale - b.scale, exact = std::max(scale, 0);
  // One step of long division: brings the next digit of the quotient and raises the scale with it.
  auto next = [&] {
    result = result * 10 + rest * 10 / divisor;
    rest = rest * 10 % divisor;
    scale++;
  };
  // While the scale is negative the quotient has not reached its ones place yet. The check stops
  // it before 128 bits could overflow.
  while (scale < 0) {
    next();
    if (result > largest) Overflow();
  }
  while (rest && scale <= mostPlaces && result <= largest) next();
  if (rest) result = result * 10 + 1, scale++;  // what remains matters to the rounding only
  Decimal quotient = Decimal::Fit(Decimal::Wide(result), scale, a.negative != b.negative);
  // Removes zeros that rounding left at the end, but keeps the places the operands call for: 6.0 /
  // 2 stays 3.0.
  while (quotient.scale > exact && quotient.Digits() % 10 == 0) {
    quotient = {quotient.Digits() / 10, quotient.scale - 1, quotient.negative};
  }
  return quotient;
}

Decimal operator%(const Decimal& a, const Decimal& b) {
  Number128 divisor = b.Digits();
  if (!divisor) throw std::domain_error("division by zero");
  Number128 rest = a.Digits();
  int scale = std::max(a.scale, b.scale);
  // A divisor that has outgrown the other number leaves it as it is, however much it would still grow.
  for (int i = b.scale; i < scale; i++) {
    if (divisor > rest) return a;
    divisor *= 10;
  }
  rest %= divisor;
  // Takes the remainder after each added digit, so the number stays small. For 7 % 0.4 the rest is
  // 7 % 4 = 3, then 30 % 4 = 2, which at scale 1 is 0.2.
  for (int i = a.scale; i < scale; i++) rest = rest * 10 % divisor;
  return {rest, scale, a.negative};
}

std::weak_ordering operator<=>(const Decimal& a, const Decimal& b) {
  if (a.negative != b.negative) return a.negative ? std::weak_ordering::less : std::weak_ordering::greater;
  Decimal::Wide first(a.Digits()), second(b.Digits());
  // At most one of the two shifts does anything, namely that of the number with fewer places, so
  // 1.0 equals 1.
  first.ShiftLeft(b.scale - a.scale);
  second.ShiftLeft(a.scale - b.scale);
  // Among negative numbers the larger magnitude is the smaller number, so the sides are swapped.
  return a.negative ? second <=> first : first <=> second;
}

size_t std::hash<Decimal>::operator()(const Decimal& value) const {
  std::string text = value.ToText();  // equal numbers may differ in their zeros at the end
  // Without a point the zeros at the end belong to the value: 100 must not become 1.
  if (text.find('.') != text.npos) text.erase(text.find_last_not_of('0') + 1);
  if (text.ends_with('.')) text.pop_back();
  return std::hash<std::string>()(text);
}
