/*
 * Checks the test for email addresses with texts on both sides of the line: dots at the edge or
 * doubled, hyphens at the end of a domain part, spaces and a second @.
 */
#include "social/accounts/EmailAddress.h"

#include <gtest/gtest.h>

TEST(EmailAddressTest, TellsAddressesFromOtherTexts) {
  for (const char* good : {"ann@example.com", "Ann.Lee+words@EXAMPLE.co.uk", "a@b-c.d", "o'neil@x.y", "1@2.3"})
    EXPECT_TRUE(IsEmailAddress(good)) << good;
  for (std::string bad : {"", "ann", "ann@", "ann@example", "@example.com", "a..b@example.com", ".a@example.com",
                          "a@-b.com", "a@b-.com", "a@b..com", "a b@example.com", "a@example.com ", "a@b@c.com"})
    EXPECT_FALSE(IsEmailAddress(bad)) << bad;
  // Excessive length alone is a reason to refuse.
  EXPECT_FALSE(IsEmailAddress(std::string(100'000, 'a') + "@example.com"));
}
