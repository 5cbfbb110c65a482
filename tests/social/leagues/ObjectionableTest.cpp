#include "social/leagues/Objectionable.h"

#include <gtest/gtest.h>

TEST(Objectionable, CutsOutWhatHurtsAndLeavesTheRest) {
  const std::pair<const char*, const char*> names[] = {{"Rose", "Rose"},
                                                       {"Grape Shuffler", "Grape Shuffler"},
                                                       {"Big SHIThead", "Big head"},
                                                       {"shshitit", ""},  // what was left is one again
                                                       {"Íñigo fuck", "Íñigo "}};
  for (auto& [typed, kept] : names) EXPECT_EQ(Objectionable::Clean(typed), kept);
  EXPECT_EQ(Objectionable::Read("a-b C\n\n--\r\nxyz\n"),
            (std::vector<std::string>{"abc", "xyz"}));  // no line holds nothing
}
