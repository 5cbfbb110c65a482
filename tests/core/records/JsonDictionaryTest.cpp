/*
 * Reads values of mixed JSON types through typed getters and checks the conversions and fallbacks.
 * Servers may send a number as text or the reverse, so the getters convert where the value fits
 * and otherwise return the default. Failed conversions are reported in the log, which one test
 * counts through a hook. Nested objects are shared with their parent and not copied.
 */
#include "core/records/JsonDictionary.h"

#include <gtest/gtest.h>

#include <stdexcept>

#include "engine/log/Log.h"

namespace {
JsonDictionary Read(std::string_view text) {
  Json value;
  EXPECT_TRUE(Json::Parse(text, value));
  return JsonDictionary(value);
}

// Counts the lines that a failed conversion writes.
struct LogLines {
  std::vector<std::string> lines;
  // The hook holds a pointer to this object, so it must be removed before the object goes, which
  // the destructor does.
  int hook = Log::AddHook([this](Log::Level, std::string_view text, std::string_view) { lines.emplace_back(text); });
  ~LogLines() { Log::RemoveHook(hook); }
};

TEST(JsonDictionary, ReadsNumbersAndTextsAlike) {
  auto data =
      Read(R"({"i":7,"d":7.0,"h":7.5,"t":" -12 ","b":true,"big":3000000000,"money":"$1,234.50","e":"1.5e2","n":null})");
  EXPECT_EQ(data.GetInt("i"), 7);
  EXPECT_EQ(data.GetInt("d"), 7);
  EXPECT_EQ(data.GetInt("t"), -12);
  EXPECT_EQ(data.GetInt("n", 5), 5);
  EXPECT_EQ(data.GetInt("none", 5), 5);
  EXPECT_EQ(data.GetFloat("h"), 7.5f);
  EXPECT_EQ(data.GetFloat("e"), 150);
  EXPECT_EQ(data.GetDecimal("money").ToText(), "1234.50");
  EXPECT_EQ(data.GetDecimal("big"), 3000000000);
  EXPECT_EQ(data.GetString("d"), "7");
  EXPECT_EQ(data.GetString("b"), "True");

  // Listening starts here, after the conversions above. Seven fail from now on and write two lines
  // each, which makes the 14.
  LogLines log;
  // Refused as integers: a fraction, a truth value, a number beyond 32 bits and a text with an
  // exponent. The last one is fine as a float above.
  for (const char* key : {"h", "b", "big", "e"}) EXPECT_EQ(data.GetInt(key, 5), 5) << key;
  EXPECT_EQ(data.GetFloat("n", 5), 5);
  EXPECT_EQ(data.GetDecimal("b", 5), 5);
  EXPECT_EQ(data.GetString("n", "-"), "-");
  ASSERT_EQ(log.lines.size(), 14u);
  EXPECT_EQ(log.lines[0], "Error trying to get property h");
  EXPECT_EQ(log.lines[1], "std::invalid_argument");
}

TEST(JsonDictionary, ReadsTruth) {
  auto data = Read(R"({"one":1,"zero":0.0,"text":" TRUE ","no":"1","list":[],"n":null})");
  EXPECT_TRUE(data.GetBool("one"));
  EXPECT_TRUE(data.GetBool("text"));
  // The number 1 counts as true but the text "1" does not.
  for (const char* key : {"zero", "no", "list", "n", "none"}) EXPECT_FALSE(data.GetBool(key)) << key;
}

TEST(JsonDictionary, ReadsTimes) {
  auto data = Read(R"({"at":86400,"late":2147483648,"text":"soon"})");
  EXPECT_EQ(data.GetEpochInUTC("at"), DateTime(1970, 1, 2));
  // One more than the largest signed 32-bit value, so it falls back to the start of 1970 instead
  // of wrapping round.
  EXPECT_EQ(data.GetEpochInUTC("late"), JsonDictionary::UnixTimeZero());
  EXPECT_EQ(data.GetDate("text"), DateTime());
  EXPECT_EQ(JsonDictionary::ConvertToUTC(Decimal(1.5)) - JsonDictionary::UnixTimeZero(), TimeSpan::FromSeconds(1.5));
  // The moment is 1.5 seconds before 1970, and the fraction is cut towards zero: -1 and not -2.
  EXPECT_EQ(JsonDictionary::TotalSeconds(DateTime(1969, 12, 31, 23, 59, 58).AddSeconds(0.5)), -1);
}

TEST(JsonDictionary, SharesNestedObjects) {
  auto data = Read(R"({"child":{"a":""},"n":null,"list":[1]})");
  // The added entry shows up in the parent's text, because the returned dictionary is the child
  // itself.
  data.GetJsonDictionary("child")->Add("b", 2);
  EXPECT_EQ(data.ToString(), R"({"child":{"a":"","b":2},"n":null,"list":[1]})");
  // GetSafeString treats an empty text like a missing one.
  EXPECT_EQ(data.GetJsonDictionary("child")->GetSafeString("a", "-"), "-");
  // A null gives an empty dictionary, while a missing key or a list gives no dictionary.
  EXPECT_EQ(data.GetJsonDictionary("n")->ToString(), "{}");
  EXPECT_FALSE(data.GetJsonDictionary("none"));
  EXPECT_FALSE(data.GetJsonDictionary("list"));
  EXPECT_EQ(data.GetList("list").Count(), 1u);
  EXPECT_TRUE(data.GetList("child").IsNull());
  EXPECT_THROW(data.Add("list", 1), std::invalid_argument);
  EXPECT_EQ(JsonDictionary().ToString(), "{}");
}
}  // namespace
