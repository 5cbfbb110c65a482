#include "social/leagues/Objectionable.h"

#include <gtest/gtest.h>

#include "engine/values/Strings.h"
#include "social/accounts/SocialManager.h"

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

TEST(Objectionable, NamesGivenByChanceCanBeReadAloud) {
  for (int i = 0; i < 5000; i++) {
    const std::string name = Strings::Lower(SocialManager::GetRandomProfileName());
    for (const char* word : {"alluring", "gangster", "mistress", "racy", "slinky", "sultry"})
      ASSERT_EQ(name.find(word), std::string::npos) << name;
  }
}
