/*
 * Looks up configuration values by field name and derives the administration address from that of
 * the game server.
 */
#include "core/config/ApplicationConfig.h"

#include <gtest/gtest.h>

namespace {
TEST(ApplicationConfigTest, KeysAreReadByName) {
  ApplicationConfig config;
  config.applovinSdkKey = "title's";
  config.freeAndroid.applovinSdkKey = "platform's";
  config.freeAndroid.packageName = "com.test";
  config.freeAndroid.googlePlayKey = "store";
  // Key prefers the title's own field, while GetPropertyForPlatform prefers the platform's. Names
  // found only in the platform part are still reached through Key, and case matters.
  EXPECT_EQ(config.Key("applovinSdkKey"), "title's");
  EXPECT_EQ(config.GetPropertyForPlatform("applovinSdkKey"), "platform's");
  EXPECT_EQ(config.Key("packageName"), "com.test");
  EXPECT_EQ(config.Key("googlePlayKey"), "store");
  EXPECT_EQ(config.Key("PackageName"), std::nullopt);
}

TEST(ApplicationConfigTest, TheAdministrationServerStandsBesideTheGameServer) {
  ApplicationConfig config;
  config.productionServerURL = "https://api.test/api";
  EXPECT_EQ(config.GetAdminURL(), "https://admin.test/admin");
}
}  // namespace
