/*
 * Draws falling words from sets and checks that they match the kind shown, do not repeat within a
 * round, and can be asked for as right or wrong ones.
 */
#include "minigames/worddrop/WordDropWords.h"

#include <gtest/gtest.h>

#include <map>

namespace {
Json Texts(std::initializer_list<const char*> texts) { return Json::Array({texts.begin(), texts.end()}); }

TEST(WordDropWordsTest, EachSetGivesFourDifferentWordsBeforeOneComesAgain) {
  Json sets = Json::Array({Texts({"SOFA", "A1", "A2", "A3", "A4", "A5"}), Texts({"BUS", "B1", "B2", "B3", "B4"}),
                           Texts({"HEN", "C1", "C2"})});  // too short for four
  WordDropWords words(sets, Texts({"A", "B", "C"}));
  for (int round = 0; round < 50; round++) {
    std::map<std::string, std::set<std::string>> seen;
    // Eleven draws are one pass through the sets: four words from each of the first two and three
    // from the short one.
    for (int i = 0; i < 11; i++) {
      // Asked before Next, since drawing may already move on to another set.
      std::string kind = words.Kind();
      DroppedWord next = words.Next();
      EXPECT_EQ(next.kind, kind);
      // BUS starts with B like its kind, so the length has to tell it apart.
      EXPECT_EQ(next.isCorrect, next.word[0] == kind[0] && next.word.size() == 2) << next.word;
      EXPECT_TRUE(seen[kind].insert(next.word).second) << next.word;
    }
    EXPECT_EQ(seen["A"].size() + seen["B"].size() + seen["C"].size(), 11);
  }
}

TEST(WordDropWordsTest, TheLessonKnowsWhatFalls) {
  WordDropWords words(Json::Array({Texts({"SOFA", "A1", "A2"}), Texts({"BUS", "B1", "B2", "B3", "B4"})}),
                      Texts({"A", "B"}));
  for (int i = 0; i < 20; i++) {
    EXPECT_TRUE(words.NextThatBelongs().isCorrect);
    EXPECT_FALSE(words.NextThatDoesNot().isCorrect);
  }
}
}  // namespace
