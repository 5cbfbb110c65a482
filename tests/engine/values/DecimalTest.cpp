/*
 * Compares the text of decimal results, since equality alone would miss a lost or added zero:
 * 12.50 equals 12.5 but is written differently. Inputs pass through D, which reads them in the
 * wider notation and fails the running test if they are refused. The values then go through tables
 * of calculations, roundings and conversions. Overflow and division by zero must end in an
 * exception, not in a wrong number.
 */
#include "engine/values/Decimal.h"

#include <gtest/gtest.h>

#include <cmath>
#include <stdexcept>

#include "engine/values/Json.h"

namespace {
// The largest value, 2^96 - 1. One more is refused as text and overflows in a sum.
const std::string most = "79228162514264337593543950335";

// The third argument of Parse admits exponents and parentheses, which plain parsing refuses
// further down. EXPECT_TRUE marks a failure but does not stop the test.
Decimal D(std::string_view text) {
  Decimal result;
  EXPECT_TRUE(Decimal::Parse(text, result, true)) << text;
  return result;
}

TEST(Decimal, TextKeepsItsPlaces) {
  struct Case {
    std::string_view text, expected;
  };
  // At most 28 places are kept, and a tie beyond them goes to the even digit: a 29th digit 5 after
  // an 8 leaves the 8. Zero loses its minus sign but not its places, and 1e-500 becomes a zero
  // with 28 places.
  for (auto [text, expected] :
       std::initializer_list<Case>{{"12.50", "12.50"},
                                   {" -1,234.5 ", "-1234.5"},
                                   {"-0.00", "0.00"},
                                   {".05", "0.05"},
                                   {"5.", "5"},
                                   {"(7.0)", "-7.0"},
                                   {"$3-", "-3"},
                                   {"1.25e1", "12.5"},
                                   {"1e28", "10000000000000000000000000000"},
                                   {"79228162514264337593543950335.4", most},
                                   {"0.12345678901234567890123456785", "0.1234567890123456789012345678"},
                                   {"1e-500", "0.0000000000000000000000000000"}}) {
    EXPECT_EQ(D(text).ToText(), expected) << text;
  }
}

TEST(Decimal, RefusesWhatIsNoNumber) {
  for (std::string_view text :
       {"", " ", ".", "-", "1.2.3", "1,2x", "--1", "12 5", "1e5", "(5)", "NaN", "79228162514264337593543950336",
        "1000000000000000000000000000000000000000000000000000000000000000000000000"}) {
    // The 3 shows that a refused text leaves the caller's value as it was.
    Decimal result = 3;
    EXPECT_FALSE(Decimal::Parse(text, result)) << text;
    EXPECT_EQ(result, 3);
  }
  // The exponent is the lowest 32-bit integer, whose negation does not fit in 32 bits. It is
  // refused, whereas 1e-500 above reads as zero.
  Decimal result = 3;
  EXPECT_FALSE(Decimal::Parse("1e-2147483648", result, true));
}

TEST(Decimal, Calculates) {
  struct Case {
    std::string_view a;
    char sign;
    std::string_view b, expected;
  };
  // Sums keep the longer count of places, and products add the counts: 290 * 0.10 has 0 + 2 places
  // and gives 29.00. 1e-20 * 1.5e-8 lies halfway between one and two units of the 28th place and
  // goes to the even two. A remainder takes the sign of the left side: -7 is -3 * 2.25 - 0.25. The
  // last case needs more than 96 bits on the way, since the left side times 10^28 is divided by 11
  // and leaves 8.
  for (auto [a, sign, b, expected] : std::initializer_list<Case>{
           {"0.1", '+', "0.2", "0.3"},
           {"12.50", '+', "-12.5", "0.00"},
           {"1", '-', "2.75", "-1.75"},
           {most, '+', "0.4", most},
           {"290", '*', "0.10", "29.00"},
           {"-1.5", '*', "1.5", "-2.25"},
           {"18446744073709551616", '*', "4294967295", "79228162495817593519834398720"},
           {"0.00000000000000000001", '*', "0.0000000005", "0.0000000000000000000000000000"},
           {"0.00000000000000000001", '*', "0.000000015", "0.0000000000000000000000000002"},
           {"1", '/', "3", "0.3333333333333333333333333333"},
           {"2", '/', "-3", "-0.6666666666666666666666666667"},
           {"10.0", '/', "4", "2.5"},
           {"5", '/', "0.0001", "50000"},
           {"7.5", '%', "2", "1.5"},
           {"-7", '%', "2.25", "-0.25"},
           {most, '%', "0.0000000000000000000000000011", "0.0000000000000000000000000008"},
       }) {
    Decimal x = D(a), y = D(b);
    Decimal result = sign == '+' ? x + y : sign == '-' ? x - y : sign == '*' ? x * y : sign == '/' ? x / y : x % y;
    EXPECT_EQ(result.ToText(), expected) << a << sign << b;
  }
  // A sum with 0.4 was rounded back to the limit above, but a whole 1 has no room.
  EXPECT_THROW(D(most) + 1, std::overflow_error);
  EXPECT_THROW(D(most) * 2, std::overflow_error);
  EXPECT_THROW(D(most) / D("0.1"), std::overflow_error);
  EXPECT_THROW(D("1") / 0, std::domain_error);
}

TEST(Decimal, Compares) {
  EXPECT_EQ(D("12.50"), D("12.5"));
  // Equal values need equal hashes, or a hash table would hold 100.0 and 100 as two keys.
  EXPECT_EQ(std::hash<Decimal>()(D("100.0")), std::hash<Decimal>()(100));
  EXPECT_LT(D("-2"), D("-1.99"));
  EXPECT_LT(D("0.0000000000000000000000000001"), 1);
  EXPECT_GT(D(most), D("1.0000000000000000000000000001"));
}

TEST(Decimal, Rounds) {
  struct Case {
    std::string_view value;
    int places;
    std::string_view even, away, cut, floor, ceiling;
  };
  // Round sends ties to the even digit, RoundAwayFromZero outwards: 12.25 gives 12.2 and 12.3, but
  // 12.2501 is past the tie and gives 12.3 in both. Floor and Ceiling go to whole numbers whatever
  // the places. Rounding 7 to two places adds no zeros.
  for (auto& c : std::initializer_list<Case>{{"2.5", 0, "2", "3", "2", "2", "3"},
                                             {"3.5", 0, "4", "4", "3", "3", "4"},
                                             {"-2.5", 0, "-2", "-3", "-2", "-3", "-2"},
                                             {"12.25", 1, "12.2", "12.3", "12.2", "12", "13"},
                                             {"12.2501", 1, "12.3", "12.3", "12.2", "12", "13"},
                                             {"-0.4", 0, "0", "0", "0", "-1", "0"},
                                             {"7", 2, "7", "7", "7", "7", "7"}}) {
    Decimal value = D(c.value);
    EXPECT_EQ(value.Round(c.places).ToText(), c.even) << c.value;
    EXPECT_EQ(value.RoundAwayFromZero(c.places).ToText(), c.away) << c.value;
    EXPECT_EQ(value.Truncate(c.places).ToText(), c.cut) << c.value;
    EXPECT_EQ(value.Floor().ToText(), c.floor) << c.value;
    EXPECT_EQ(value.Ceiling().ToText(), c.ceiling) << c.value;
  }
}

TEST(Decimal, ConvertsToAndFromOtherNumbers) {
  // A float counts with 7 significant digits, so 4.99f loses its binary noise and 16777216 becomes
  // 16777220. A double is shortened too: 0.30000000000000004 becomes 0.3.
  EXPECT_EQ(Decimal(4.99f).ToText(), "4.99");
  EXPECT_EQ(Decimal(16777216.0f).ToText(), "16777220");
  EXPECT_EQ(Decimal(0.1 + 0.2).ToText(), "0.3");
  EXPECT_EQ(Decimal(-1e-40).ToText(), "0");
  EXPECT_EQ(Decimal(std::numeric_limits<int64_t>::min()).ToText(), "-9223372036854775808");
  EXPECT_THROW(Decimal(1e30), std::overflow_error);
  EXPECT_THROW(Decimal(std::nan("")), std::overflow_error);
  EXPECT_EQ(static_cast<int>(D("-7.9")), -7);
  // The fraction is cut off before the range matters, so half a unit below the lowest 64-bit
  // integer still fits.
  EXPECT_EQ(static_cast<int64_t>(D("-9223372036854775808.5")), std::numeric_limits<int64_t>::min());
  EXPECT_THROW((void)static_cast<int>(D("2147483648")), std::overflow_error);
  EXPECT_EQ(static_cast<float>(D("4.990")), 4.99f);
  EXPECT_EQ(static_cast<double>(D("0.30")), 0.3);
  EXPECT_EQ(Json(D("12.50")).Write(), "12.5");
  EXPECT_EQ(Json(D("12.00")).Write(), "12");
  EXPECT_EQ(Json(0.1 + 0.2).AsDecimal(), D("0.3"));
  // 1e30 is too large for a Decimal. The getter gives its fallback where the constructor above
  // throws.
  EXPECT_EQ(Json(1e30).AsDecimal(5), 5);
}
}  // namespace
