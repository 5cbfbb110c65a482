/*
 * Checks chapters 0 to 40: each picture must exist in the plain and the Neon folder, those from
 * chapter 1 on must differ from the next chapter's, and at least ten different ones must appear.
 */
#include "books/ChapterScenery.h"

#include <gtest/gtest.h>

#include <set>

#include "engine/storage/Resources.h"

namespace {
TEST(ChapterScenery, EveryChapterHasAPictureInEveryThemeAndNeighboursDiffer) {
  std::set<std::string> places;
  for (int chapter = 0; chapter <= 40; chapter++) {
    std::string place = ChapterScenery::Picture(chapter);
    places.insert(place);
    if (chapter > 0) EXPECT_NE(place, ChapterScenery::Picture(chapter + 1)) << chapter;
    for (const char* theme : {"", "Neon/"})
      EXPECT_TRUE(Resources::Has("backgrounds/" + (theme + place))) << theme << place;
  }
  EXPECT_GE(places.size(), 10u);
}
}  // namespace
