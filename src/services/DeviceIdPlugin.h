#pragma once

#include <string>

#include "device/Device.h"

// How the services know the device.
class DeviceIdPlugin {
 public:
  static std::string GetDeviceId() { return "an-" + Device::SystemId(); }
  static std::string GetMacAddress() { return Device::HardwareAddress(); }
};
