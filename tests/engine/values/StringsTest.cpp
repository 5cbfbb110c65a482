/*
 * Checks text helpers that work on the characters of UTF-8, not on its bytes, and number parsing
 * that takes a whole text or nothing.
 */
#include "engine/values/Strings.h"

#include <gtest/gtest.h>

namespace {
using Parts = std::vector<std::string>;

TEST(Strings, CountsAndCutsByCharacter) {
  // Nine bytes make five characters here: ñ takes two and the emoji four.
  EXPECT_EQ(Strings::Length("año 😀"), 5u);
  EXPECT_EQ(Strings::Cut("año 😀", 1, 2), "ño");
  EXPECT_EQ(Strings::Cut("año", 2), "o");
  EXPECT_EQ(Strings::Cut("año", 5, 3), "");
  EXPECT_EQ(Strings::Characters("año"), (Parts{"a", "ñ", "o"}));
  // A lead byte without its second byte counts as one character.
  EXPECT_EQ(Strings::Length("a\xC3"), 2u);
}

TEST(Strings, ChangesCaseOfAccents) {
  // The signs ÷ and × lie among the accented letters, as far apart as a small letter from its
  // capital, so a plain shift would turn one into the other.
  EXPECT_EQ(Strings::Upper("¿año, pingüino él ÷ 1?"), "¿AÑO, PINGÜINO ÉL ÷ 1?");
  EXPECT_EQ(Strings::Lower("ÁRBOL × SEÑOR"), "árbol × señor");
  // An apostrophe starts no new word, and capitals inside a word become small.
  EXPECT_EQ(Strings::Title("el ÑANDÚ's 2 árboles"), "El Ñandú's 2 Árboles");
}

TEST(Strings, TakesTextsApart) {
  EXPECT_EQ(Strings::Split("a||b|", "|"), (Parts{"a", "", "b", ""}));
  EXPECT_EQ(Strings::Split("a||b|", "|", false), (Parts{"a", "b"}));
  // An empty text still has one part, which is empty.
  EXPECT_EQ(Strings::Split("", "|"), Parts{""});
  EXPECT_EQ(Strings::Join({"a", "", "b"}, ", "), "a, , b");
  EXPECT_EQ(Strings::Trim(" \t a b\r\n"), "a b");
  EXPECT_EQ(Strings::Trim("  "), "");
  EXPECT_EQ(Strings::Replace("aXXbX", "X", "ñ"), "aññbñ");
}

TEST(Strings, ReadsWholeTextsAsNumbers) {
  int number = 5;
  EXPECT_TRUE(Strings::Parse(" -12 ", number) && number == -12);
  EXPECT_TRUE(Strings::Parse("+7", number) && number == 7);
  for (auto text : {"", "+", "+-1", "1 2", "7.0", "0x1", "2147483648"})
    EXPECT_FALSE(Strings::Parse(text, number)) << text;
  // The refused texts, among them 2147483648, one above the largest int, have left the earlier 7
  // in place.
  EXPECT_EQ(number, 7);
  double fraction = 5;
  EXPECT_TRUE(Strings::Parse("-1.5e2", fraction) && fraction == -150);
  for (auto text : {"nan", "inf", "1,5", "1e999"}) EXPECT_FALSE(Strings::Parse(text, fraction)) << text;
}
}  // namespace
