/*
 * Asks whether this device is on the company's lists, with entries built from its real id and
 * network address.
 */
#include "core/config/CompanyDevices.h"

#include <gtest/gtest.h>

#include "device/DeviceIdPlugin.h"
#include "engine/values/Strings.h"

namespace {
TEST(CompanyDevicesTest, ADeviceIsKnownByItsIdOrItsNetworkAddress) {
  std::string id = DeviceIdPlugin::GetDeviceId(), address = Strings::Upper(DeviceIdPlugin::GetMacAddress());
  struct {
    const char* name;
    std::vector<AllowedDevice> ids, addresses;
    bool known;
  } cases[] = {
      {"its id", {{"other"}, {id}}, {}, true},
      {"its id in other letters", {{Strings::Upper(id)}}, {}, false},
      {"its address", {}, {{address}}, !address.empty()},
      {"a blank entry", {{""}}, {{""}}, false},
  };
  for (auto& each : cases) {
    CompanyDevices devices;
    devices.deviceIds = each.ids;
    devices.allowedAddresses = each.addresses;
    EXPECT_EQ(devices.CompanyDevice(), each.known) << each.name;
    // The device's own id is now listed, yet the first answer is kept by this object.
    devices.deviceIds = {{id}};
    EXPECT_EQ(devices.CompanyDevice(), each.known) << "the answer stays for the run";
  }
}
}  // namespace
