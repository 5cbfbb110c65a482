/*
 * Draws categories and words for jumble levels and checks that they do not repeat too soon, then
 * checks the order in which letters are laid out. The words come from a table by category and
 * length, the lengths from a table by level.
 */
#include "minigames/wordjumble/WordJumbleLevel.h"

#include <gtest/gtest.h>

#include <set>

namespace {
Json Categories(int count) {
  Json categories;
  for (int i = 0; i < count; i++)
    categories.Set("C" + std::to_string(i), Json::Object({{"3", "CAT-DOG"}, {"4", i == 0 ? "" : "BEAR"}}));
  return categories;
}
Json Levels() {
  // "3-3" asks for two words of three letters, "4" for one of four.
  return Json::Object({{"0", Json::Object({{"WordLength", "3-3"}})}, {"1", Json::Object({{"WordLength", "4"}})}});
}

TEST(WordJumbleLevelTest, ACategoryComesBackAfterFiftyOthers) {
  WordJumbleDataParser parser(Categories(51), Levels());
  std::vector<std::string> drawn;
  for (int i = 0; i < 52; i++) drawn.push_back(parser.GetLevel(0).category);
  EXPECT_EQ(std::set<std::string>(drawn.begin(), drawn.begin() + 51).size(), 51);
  EXPECT_EQ(drawn[51], drawn[0]);
}

TEST(WordJumbleLevelTest, BringsNoWordTwiceAndGoesOnPastTheLastLevel) {
  WordJumbleDataParser parser(Categories(60), Levels());
  for (int i = 0; i < 20; i++) {
    std::vector<std::string> words = parser.GetLevel(0).levelWords;
    ASSERT_EQ(words.size(), 2);
    EXPECT_NE(words[0], words[1]);
    // Level 99 is past the table, so the last entry, level 1, applies.
    WordJumbleLevel last = parser.GetLevel(99);
    EXPECT_EQ(last.levelWords, std::vector<std::string>{"BEAR"});
    EXPECT_NE(last.category, "C0");  // has no word of that length
  }
}

TEST(WordJumbleLevelTest, LettersNeverLieThereAsTheWordOrAsWhatHurts) {
  for (int i = 0; i < 50; i++) {
    std::string tray = JumbledWord("SHOE", {"HOES"}).Tray();
    EXPECT_TRUE(tray != "SHOE" && tray != "HOES") << tray;
  }
}
}  // namespace
