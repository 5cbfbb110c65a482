/*
 * Checks that chapter pictures exist and vary, and that the scenery moves while a level is open.
 * The first test needs only the resources; the second plays levels and compares two pictures of
 * the screen taken three seconds apart.
 */
#include "levels/ChapterScenery.h"

#include <gtest/gtest.h>

#include <set>

#include "engine/storage/Resources.h"
#include "tests/play/LevelFixture.h"

namespace {
TEST(ChapterScenery, EveryChapterHasAPictureInEveryThemeAndNeighboursDiffer) {
  std::set<std::string> places;
  for (int chapter = 0; chapter <= 40; chapter++) {
    std::string place = ChapterScenery::Picture(chapter);
    places.insert(place);
    if (chapter > 0) EXPECT_NE(place, ChapterScenery::Picture(chapter + 1)) << chapter;
    // The empty theme stands for the plain pictures, which lie directly in the folder.
    for (const char* theme : {"", "Neon/"})
      EXPECT_TRUE(Resources::Has("backgrounds/" + (theme + place))) << theme << place;
  }
  EXPECT_GE(places.size(), 10u);
}

class LivingSceneryTest : public LevelFixture {};

TEST_F(LivingSceneryTest, SomethingMovesInEachPlaceButNotBehindTheAnswers) {
  for (int level : {1, 6, 11, 16, 21, 26, 36, 41, 46, 56}) {  // the first of each chapter
    BeginAt(level);
    Pass(3);  // until the wheel has come in
    const Pixels before = Screen::Pixels().pixels;
    Pass(3);
    const Bitmap& after = Screen::Pixels();
    // This is the index of the first pixel that differs, counted row by row. Beyond width times
    // 420 the first 420 rows have stayed still; an index equal to the size would mean that nothing
    // moved.
    auto moved = std::ranges::mismatch(before, after.pixels).in1 - before.begin();
    EXPECT_GT(moved, static_cast<ptrdiff_t>(after.width) * 420) << "level " << level;
    EXPECT_LT(moved, static_cast<ptrdiff_t>(before.size())) << "level " << level;
  }
}
}  // namespace
