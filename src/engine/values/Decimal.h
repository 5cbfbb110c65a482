#pragma once

#include <compare>
#include <concepts>
#include <cstdint>
#include <functional>
#include <limits>
#include <string>
#include <string_view>

// An exact amount: up to 96 bits of digits, 0 to 28 of them behind the point. It remembers how many there are,
// so 12.50 stays 12.50 in its text, yet equals 12.5. What is too large throws std::overflow_error.
class Decimal {
 public:
  Decimal() = default;
  Decimal(std::integral auto number) : Decimal(Magnitude(number), 0, number < 0) {}
  explicit Decimal(float number);   // takes over 7 digits, so 4.99f becomes 4.99
  explicit Decimal(double number);  // takes over 15 digits

  // Blanks, a sign and ',' between digits are allowed. `anyForm` also takes an exponent, a sign behind the
  // number, parentheses for a negative one and a currency sign. False, with `result` unchanged, for anything else.
  static bool Parse(std::string_view text, Decimal& result, bool anyForm = false);
  std::string ToText() const;  // the same in every language

  explicit operator float() const;
  explicit operator double() const;
  template <std::integral Number>  // cuts off what is behind the point
  requires(!std::same_as<Number, bool>) explicit operator Number() const {
    return static_cast<Number>(ToInteger(std::numeric_limits<Number>::min(), std::numeric_limits<Number>::max()));
  }

  // All keep at most `places` digits behind the point; Round takes halves to the even neighbour.
  Decimal Round(int places = 0) const;
  Decimal RoundAwayFromZero(int places = 0) const;
  Decimal Truncate(int places = 0) const;
  Decimal Floor() const;
  Decimal Ceiling() const;

  Decimal Abs() const { return {Digits(), scale, false}; }
  Decimal operator-() const { return {Digits(), scale, !negative}; }
  friend Decimal operator+(const Decimal& a, const Decimal& b);
  friend Decimal operator-(const Decimal& a, const Decimal& b) { return a + -b; }
  friend Decimal operator*(const Decimal& a, const Decimal& b);
  friend Decimal operator/(const Decimal& a, const Decimal& b);  // throws std::domain_error when b is 0, as % does
  friend Decimal operator%(const Decimal& a, const Decimal& b);  // has the sign of a
  Decimal& operator+=(const Decimal& b) { return *this = *this + b; }
  Decimal& operator-=(const Decimal& b) { return *this = *this - b; }
  Decimal& operator*=(const Decimal& b) { return *this = *this * b; }
  Decimal& operator/=(const Decimal& b) { return *this = *this / b; }
  friend std::weak_ordering operator<=>(const Decimal& a, const Decimal& b);
  friend bool operator==(const Decimal& a, const Decimal& b) { return (a <=> b) == 0; }

 private:
  using Number128 = unsigned __int128;
  struct Wide;

  Decimal(Number128 digits, int scale, bool negative);
  static Number128 Magnitude(std::integral auto number) {
    return number < 0 ? Number128{0} - static_cast<Number128>(number) : static_cast<Number128>(number);
  }
  static Decimal Fit(Wide digits, int scale, bool negative);
  Number128 Digits() const { return Number128{high} << 64 | low; }
  template <typename Choice>
  Decimal Cut(int places, Choice up) const;
  int64_t ToInteger(int64_t least, uint64_t most) const;

  uint64_t low = 0;
  uint32_t high = 0;
  uint8_t scale = 0;
  bool negative = false;
};

template <>
struct std::hash<Decimal> {
  size_t operator()(const Decimal& value) const;
};
