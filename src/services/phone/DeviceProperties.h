#pragma once

#include <string>

#include "device/Device.h"

// What the services tell of the device.
class DeviceProperties {
 public:
  static std::string DeviceModel() { return Device::Model(); }
  static std::string MacAddress() { return Device::HardwareAddress(); }
  static std::string OSVersion() { return Device::SystemVersion(); }
  static std::string LanguageCode() { return Device::Locale().substr(0, 2); }
  static std::string LocaleFromDevice() { return Device::Locale(); }
  static std::string Platform() { return Device::Platform(); }
  static std::string Idfa() { return {}; }
  static std::string NotificationToken() { return {}; }  // empty until the platform gives one
};
