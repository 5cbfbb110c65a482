/*
 * Runs SeparateTitles over a table of options and compares the data and phone folders it leaves.
 * Of the titles tried, only Askerlane gets a folder of its own, and not where data is empty or
 * three commands are given.
 */
#include "app/SeparateTitles.h"

#include <gtest/gtest.h>

#include "engine/app/Options.h"

namespace {
TEST(SeparateTitlesTest, OnlySiblingsHaveAFolderOfTheirOwn) {
  struct Case {
    Options given;
    const char *data, *phone;
  };
  for (auto& [given, data, phone] :
       {Case{{.data = "/d"}, "/d", ""}, Case{{.title = "Quillora", .data = "/d"}, "/d", ""},
        Case{{.title = "Nonsense", .data = "/d"}, "/d", ""},
        Case{{.title = "Askerlane", .data = "/d"}, "/d/Askerlane", "/d"}, Case{{.title = "Askerlane"}, "", ""},
        Case{{.title = "Askerlane", .data = "/d", .commands = 3}, "/d", ""}}) {
    Options options = given;
    SeparateTitles(options);
    EXPECT_EQ(options.data, data) << given.title;
    EXPECT_EQ(options.phone, phone) << given.title;
  }
}
}  // namespace
