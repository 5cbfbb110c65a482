#include <gtest/gtest.h>

#include "core/records/JsonDictionary.h"
#include "device/LaunchLinks.h"
#include "engine/app/Frame.h"
#include "engine/app/Options.h"
#include "engine/storage/Store.h"
#include "engine/time/DeviceClock.h"
#include "services/links/DeeplinkComponent.h"
#include "tests/engine/storage/TestFolder.h"

namespace {
class DeeplinkTest : public testing::Test {
 protected:
  DeeplinkTest() {
    Options::current.data = folder.path;
    Store::Open(folder.path);
  }
  ~DeeplinkTest() override {
    Frame::End();
    Store::Close();
    Options::current.data.clear();
  }

  static std::string Encoded(const std::string& json) { return DeeplinkAction::Base64ForUrlEncode(json); }
  // What the game is opened by, and then has dealt with.
  bool Follows(const std::string& json) {
    LaunchLinks::Open(Encoded(json));
    bool follows = links.Next().has_value();
    if (follows) links.SetConsumed();
    EXPECT_EQ(LaunchLinks::Action(), "") << json;
    return follows;
  }

  TestFolder folder;
  DeeplinkComponent links{"", ""};
};

TEST_F(DeeplinkTest, AddressesHaveTheirActionInDifferentPlaces) {
  const std::string action = Encoded(R"({"a": "¿Añoranza?~~~"})");  // has all signs that need care
  for (const std::string& url :
       {"https://quillora.example/?y=1&g=" + action, "https://quillora.example/" + action + "/",
        "http://quillora.example/" + action + "?g=&b=1#top", "quillora://" + action,
        "Quillora://" + action + "/x?y=1"}) {
    links.CheckForDeeplinkUrl(url, DeeplinkSource::Facebook);
    auto link = links.Next();
    ASSERT_TRUE(link) << url;
    EXPECT_EQ(link->inviteCode, "¿Añoranza?~~~");
    EXPECT_EQ(link->trackingData["source"], "Facebook");
    links.SetConsumed();
  }
  for (const char* url : {"", "quillora", "https://", "https://quillora.example", "quillora://%%%", "://"}) {
    links.CheckForDeeplinkUrl(url, DeeplinkSource::Facebook);
    EXPECT_FALSE(links.Next()) << url;
  }
}

TEST_F(DeeplinkTest, WhatMakesNoSenseIsOverAndBlocksNothing) {
  int64_t now = JsonDictionary::TotalSeconds(DeviceClock::UtcNow());
  for (const std::string& json : {R"({"mini_game": "third"})", R"({"credits": -50})", R"({"credits": "1e20"})", "[1]",
                                  R"({"no_ads": 1, "no_ads_end": -1})", R"({"expires": 1500000000})", "no JSON"})
    EXPECT_FALSE(Follows(json)) << json;
  EXPECT_TRUE(Follows(R"({"credits": " 1,000.5 ", "expires": )" + std::to_string(now + 60) + "}"));
}

TEST_F(DeeplinkTest, EachKeyCountsOnce) {
  EXPECT_TRUE(Follows(R"({"onetimekey": 123})"));
  EXPECT_TRUE(Follows(R"({"onetimekey": 12})"));
  EXPECT_FALSE(Follows(R"({"onetimekey": "123"})"));
}

TEST_F(DeeplinkTest, ATappedReminderCountsOnceAlsoWhenTheGameDiesBeforeThePhoneHasHeard) {
  LaunchLinks::Tapped(R"({"credits": 5})");
  ASSERT_TRUE(links.Next());
  links.SetConsumed();
  EXPECT_FALSE(links.Next());

  LaunchLinks::Tapped(R"({"credits": 5})");  // the next day's
  ASSERT_TRUE(links.Next());
  Store::SetText("deeplink_done", R"({"credits": 5})");
  DeeplinkComponent again{"", ""};
  EXPECT_FALSE(again.Next());
  EXPECT_EQ(LaunchLinks::NotificationData(), "");
}
}  // namespace
