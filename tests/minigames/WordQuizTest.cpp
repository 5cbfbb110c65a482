/*
 * Reads rows of word, kind and definition, and checks that definition pieces are joined by commas,
 * trimmed and unquoted, while a row of one field is dropped.
 */
#include <gtest/gtest.h>

#include "minigames/wordquiz/WordQuizManager.h"

TEST(WordQuizTest, ADefinitionThatWasCutAtItsCommasIsWholeAgain) {
  Json rows;
  ASSERT_TRUE(Json::Parse(
      R"([["lamp", "noun", " It says \"click\"\t"], ["odd", "adjective", "\"Like one", " three\""], ["torn"]])", rows));
  auto levels = WordQuizManager::ReadLevels(rows);
  ASSERT_EQ(levels.size(), 2);
  EXPECT_EQ(levels[0].word, "LAMP");
  EXPECT_EQ(levels[0].definition, "It says \"click\"");
  EXPECT_EQ(levels[1].definition, "Like one, three");
}
