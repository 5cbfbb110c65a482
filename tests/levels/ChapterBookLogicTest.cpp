/*
 * Pins down how a level number maps to book and chapter, and back again. The first test walks a
 * table with the edges of books and chapters. The others use the player's own level and the
 * server's settings, which outlive a test, so each puts the usual values back at its end.
 */
#include "levels/ChapterBookLogic.h"

#include <gtest/gtest.h>

#include "core/app/App.h"
#include "player/Player.h"

using Books = ChapterBookLogic;

namespace {
TEST(ChapterBookLogicTest, ALevelKnowsItsPlace) {
  // Level 35 closes book 2: it is in that book's third chapter and the sixth overall, as book 1
  // has three. Level 205 is in chapter 25, the sum of 3, 3, 4, 5, 5 and 5 chapters.
  struct {
    int level, book, firstOfBook, chapter, allChapters, firstOfChapter, lastOfChapter, chaptersInBook;
  } cases[] = {
      {1, 1, 1, 1, 1, 1, 5, 3},          {15, 1, 1, 3, 3, 11, 15, 3},       {16, 2, 16, 1, 4, 16, 20, 3},
      {35, 2, 16, 3, 6, 26, 35, 3},      {60, 3, 36, 4, 10, 56, 65, 4},     {105, 4, 66, 5, 15, 96, 105, 5},
      {155, 5, 106, 5, 20, 146, 155, 5}, {156, 6, 156, 1, 21, 156, 165, 5}, {205, 6, 156, 5, 25, 196, 205, 5},
      {206, 7, 206, 1, 26, 206, 215, 5},
  };
  for (auto& c : cases) {
    EXPECT_EQ(Books::GetCurrentBook(c.level), c.book) << c.level;
    EXPECT_EQ(Books::GetFirstLevelOfBook(c.level), c.firstOfBook) << c.level;
    EXPECT_EQ(Books::GetCurrentChapter(c.level), c.chapter) << c.level;
    EXPECT_EQ(Books::GetCurrentCumulativeChapter(c.level), c.allChapters) << c.level;
    EXPECT_EQ(Books::GetFirstLevelOfChapter(c.level), c.firstOfChapter) << c.level;
    EXPECT_EQ(Books::GetLastLevelOfChapter(c.level), c.lastOfChapter) << c.level;
    EXPECT_EQ(Books::GetChaptersPerBook(c.level), c.chaptersInBook) << c.level;
    // A book shows as complete on the first level of the next one, and level 1 counts as such a
    // first level too.
    EXPECT_EQ(Books::ShowBookComplete(c.level), c.level == c.firstOfBook) << c.level;
    EXPECT_EQ(Books::ShowChapterComplete(c.level), c.level == c.firstOfChapter) << c.level;
    int place = Books::GetLevelWithinChapter(c.level);
    // The way back counts the levels of a chapter from zero, hence the one less.
    EXPECT_EQ(Books::GetCumulativeLevelFromBookAndChapter(c.book, c.chapter, place - 1), c.level);
    EXPECT_EQ(Books::GetLevelsPerChapter(c.book, c.chapter), Books::GetLevelsPerChapter(c.level));
  }
  // Book 3 has four chapters, so a fifth has no levels.
  EXPECT_EQ(Books::GetLevelsPerChapter(3, 5), 0);
  // Book 7 starts at 206; two chapters of ten and four more levels make 230.
  EXPECT_EQ(Books::GetCumulativeLevelFromBookAndChapter(7, 3, 4), 230);
}

TEST(ChapterBookLogicTest, WithoutALevelThePlayersOwnIsMeant) {
  App::Player().level = 36;
  EXPECT_EQ(Books::GetCurrentBook(), 3);
  EXPECT_TRUE(Books::ShowBookComplete());
  App::Player().level = 1;
}

TEST(ChapterBookLogicTest, TheServerSetsLaterChaptersAlone) {
  auto read = [](const char* text) {
    Json json;
    ASSERT_TRUE(Json::Parse(text, json));
    Books::ReadFromKnobs(JsonDictionary(json));
  };
  // Three chapters of twenty make book 6 run from 156 to 215, its last chapter from 196, so 216
  // opens book 7. Level 155 still ends its chapter as before. Values may come as text or as
  // numbers.
  read(R"({"lvl_p_ch": "20", "ch_p_bk": 3})");
  EXPECT_EQ(Books::GetCurrentBook(216), 7);
  EXPECT_EQ(Books::GetFirstLevelOfChapter(215), 196);
  EXPECT_EQ(Books::GetLastLevelOfChapter(155), 155);
  read(R"({"lvl_p_ch": "0", "ch_p_bk": -1})");  // nobody could play such chapters
  EXPECT_EQ(Books::GetCurrentBook(216), 7);
  // Ten levels and five chapters are what the table of the first test rests on.
  read(R"({"lvl_p_ch": "10", "ch_p_bk": "5"})");
}
}  // namespace
