/*
 * Checks how an announced version and the words behind it are weighed against the client's own
 * version.
 */
#include "services/requests/UpdatePrompt.h"

#include <gtest/gtest.h>

TEST(UpdatePromptTest, VersionsAreComparedPartByPart) {
  // Parts compare as numbers, so 1.10 beats 1.9, and a missing part equals zero. A version named
  // after "not" is spared, and text without a number announces nothing.
  struct {
    const char *text, *client;
    bool isNewer, mustUpdate;
  } cases[] = {{"1.10", "1.9", true, false},
               {"11.0", "1.0", true, false},
               {"46 force", "45", true, true},
               {"1.0", "1", false, false},
               {"44", "45", false, false},
               {"46 skip", "45", false, false},
               {"2 force, not 1.5", "1.5", false, false},
               {"soon", "1.0", false, false}};
  for (auto& each : cases) {
    UpdatePrompt::Announcement announced(each.text, each.client);
    EXPECT_EQ(announced.isNewer, each.isNewer) << each.text;
    EXPECT_EQ(announced.mustUpdate, each.mustUpdate) << each.text;
  }
}
