/*
 * Checks that JSON survives being read and written again, and that malformed text is refused
 * without touching the caller's value. Read is the way in for valid text and shows the parser's
 * own message if it fails. Other tests fix how a value behaves in memory: getters give a fallback
 * for what does not fit, copies share their members, and a lookup in a missing place yields null.
 */
#include "engine/values/Json.h"

#include <gtest/gtest.h>

namespace {
Json Read(std::string_view text) {
  Json result;
  std::string error;
  EXPECT_TRUE(Json::Parse(text, result, &error)) << text << ": " << error;
  return result;
}

TEST(Json, KeepsOrderKindsAndNull) {
  // 7.0 and 7 are different kinds, and the point must come out again, or the next reading would
  // make an integer of the fraction. AsInt takes the 7.0 because nothing is lost.
  Json value = Read(R"({"b":7.0,"a":7,"c":null})");
  EXPECT_EQ(value.Write(), R"({"b":7.0,"a":7,"c":null})");
  EXPECT_EQ(value["b"].GetKind(), Json::Kind::Fraction);
  EXPECT_EQ(value["b"].AsInt(), 7);
  // A null member is present, so Has is what tells it from a missing one.
  EXPECT_TRUE(value.Has("c") && value["c"].IsNull());
  EXPECT_FALSE(value.Has("d"));
  EXPECT_EQ(value.Write(true), "{\n  \"b\": 7.0,\n  \"a\": 7,\n  \"c\": null\n}");
}

TEST(Json, WritesWhatItRead) {
  // The texts are in the writer's own form, such as e-07 with two digits of exponent, so that the
  // round trip can be compared letter by letter.
  for (const char* text :
       {"9223372036854775807", "-9223372036854775808", "0.1", "-0.0", "1e+22", "1.5e-07", "100000.0",
        "123456789012345.6", R"("ñ 😀 \" \\ \n \u0001")", "[]", "{}", R"([[1,"",{"":[true]}],false])"}) {
    EXPECT_EQ(Read(text).Write(), text);
  }
  // Widened to a double, 4.99f is about 4.98999977, and those extra digits must not reach the
  // text.
  EXPECT_EQ(Json(4.99f).Write(), "4.99");
  // The first two escapes are the halves of a surrogate pair and make one character.
  EXPECT_EQ(Read(R"("\ud83d\ude00\/\u00f1")").AsText(), "😀/ñ");
  // Text that code has cut in the middle of a character still gives a file that can be read.
  EXPECT_EQ(Read(Json(std::string("a\xC3")).Write()).AsText(), "a\uFFFD");
}

TEST(Json, RefusesWhatIsNotJson) {
  // A parser that goes one call deeper for each bracket, without a limit, would run out of stack
  // here instead of returning false.
  const std::string deep(100000, '[');
  // The byte C3 begins a two-byte character that is not finished, and ED A0 80 encodes half a
  // surrogate pair, which UTF-8 forbids. 1e999 is beyond a double. The last view states its
  // length, since it would otherwise end before the zero byte and be a valid 1.
  for (std::string_view text : std::initializer_list<std::string_view>{"",
                                                                       " ",
                                                                       "{",
                                                                       "[1,]",
                                                                       "[1 2]",
                                                                       "{\"a\" 1}",
                                                                       "{a:1}",
                                                                       "01",
                                                                       "-",
                                                                       "1.",
                                                                       ".5",
                                                                       "+1",
                                                                       "1e",
                                                                       "1e999",
                                                                       "nul",
                                                                       "tru e",
                                                                       "\"a",
                                                                       "\"\n\"",
                                                                       "\"\\x\"",
                                                                       "\"\\u12g4\"",
                                                                       "\"\xC3\"",
                                                                       "\"\xED\xA0\x80\"",
                                                                       "1 1",
                                                                       "// a\n1",
                                                                       "NaN",
                                                                       std::string_view(deep),
                                                                       std::string_view("1\0", 2)}) {
    Json value = "before";
    std::string error;
    EXPECT_FALSE(Json::Parse(text, value, &error)) << text.substr(0, 20);
    EXPECT_EQ(value, Json("before"));
    EXPECT_NE(error, "");
  }
}

TEST(Json, ReadsFilesThatPeopleWrite) {
  Json value;
  // The last argument admits comments and a comma before a closing bracket. The error pointer may
  // be null.
  EXPECT_TRUE(Json::Parse("/* a */ { // b\n \"a\": [1, 2,], }\n// end", value, nullptr, true));
  EXPECT_EQ(value.Write(), R"({"a":[1,2]})");
  std::string error;
  EXPECT_FALSE(Json::Parse("{\n  \"a\": x }", value, &error, true));
  // Columns count from 1: two spaces, the quoted a, the colon and a space fill seven, so x stands
  // in the eighth.
  EXPECT_EQ(error, "line 2, column 8: a value expected");
}

TEST(Json, GivesTheFallbackForWhatDoesNotFit) {
  Json value = Read(R"([7.5, 3000000000, 1e300, "7", true])");
  // A number that would change on the way gives the fallback: 7.5 is not cut to 7, and 3000000000
  // exceeds the 2147483647 of an int but fits AsInteger. The text "7" is not read as a number.
  EXPECT_EQ(value[0].AsInt(-1), -1);
  EXPECT_EQ(value[1].AsInt(-1), -1);
  EXPECT_EQ(value[1].AsInteger(), 3000000000);
  EXPECT_EQ(value[2].AsInteger(-1), -1);
  EXPECT_EQ(value[2].AsFloat(-1), -1);
  EXPECT_EQ(value[3].AsInt(-1), -1);
  EXPECT_EQ(value[4].AsText("-"), "-");
  EXPECT_TRUE(value[9]["a"][0].IsNull());
}

TEST(Json, CopiesShareTheirMembers) {
  Json parent = Read(R"({"child":{}})");
  // Copying makes no second object: what is set through child appears in parent.
  Json child = parent["child"];
  child.Set("a", 1);
  EXPECT_EQ(parent.Write(), R"({"child":{"a":1}})");
}

TEST(Json, AMemberOutlivesAPassingValue) {
  // The outer object is a temporary that ends with this statement, while member is read in the
  // next one. A reference into the temporary's storage would dangle by then.
  const Json& member = Json::Object({{"words", Json::Array({"one", "two"})}})["words"];
  EXPECT_EQ(member[1].AsText(), "two");
}

TEST(Json, FindsMembersOfLargeObjects) {
  Json value;
  for (int i = 0; i < 1000; i++) value.Set("key" + std::to_string(i), i);
  // This removes the 500 even keys. Setting key501 afterwards replaces a value and adds none, so
  // 500 members remain, and key999 must still be found although many before it are gone.
  for (int i = 0; i < 1000; i += 2) value.Remove("key" + std::to_string(i));
  value.Set("key501", "new");
  EXPECT_EQ(value.Count(), 500u);
  EXPECT_EQ(value["key501"].AsText(), "new");
  EXPECT_EQ(value["key999"].AsInt(), 999);
  EXPECT_FALSE(value.Has("key500"));
  EXPECT_EQ(Read(value.Write()), value);
}
}  // namespace
