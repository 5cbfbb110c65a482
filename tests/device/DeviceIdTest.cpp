/*
 * Checks that the device id comes from the system or is made up once and stored, and that the time
 * zone is rounded to hours.
 */
#include <gtest/gtest.h>

#include <regex>

#include "device/DeviceIdPlugin.h"
#include "engine/storage/Store.h"
#include "tests/engine/storage/TestFolder.h"

namespace {
TEST(DeviceIdTest, ADeviceWithoutAnIdOfItsOwnGetsOneThatStays) {
  TestFolder folder;
  Store::Open(folder.path);
  Store::SetText("device_system_id", "3f2");
  EXPECT_EQ(DeviceIdPlugin::GetDeviceId(), "an-3f2");
  // This system id is not accepted, so an id is made up. Reopening the folder shows that it was
  // saved.
  Store::SetText("device_system_id", "9774d56d682e549c");
  std::string id = DeviceIdPlugin::GetDeviceId();
  EXPECT_TRUE(std::regex_match(id, std::regex("uia-[A-Z]{12}"))) << id;
  Store::Flush();
  Store::Open(folder.path);
  EXPECT_EQ(DeviceIdPlugin::GetDeviceId(), id);
  Store::Close();
}

TEST(DeviceIdTest, TheTimeZoneIsInWholeHours) {
  // TZ counts westwards, so "AAA-2" is two hours ahead of UTC. Halves go to the even hour: 4.5
  // gives 4 and 5.5 gives 6.
  for (auto [zone, hours] :
       {std::pair("AAA-2", 2), std::pair("BBB5", -5), std::pair("CCC-4:30", 4), std::pair("DDD-5:30", 6)}) {
    setenv("TZ", zone, 1);
    tzset();
    EXPECT_EQ(DeviceIdPlugin::GetTimeZone(), hours) << zone;
  }
  unsetenv("TZ");
  tzset();
}
}  // namespace
