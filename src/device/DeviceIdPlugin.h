#pragma once

#include <string>

#include "device/Device.h"

// How the services know the device.
class DeviceIdPlugin {
 public:
  // The id of a device that has none; the game server must never hear it.
  static constexpr const char* unidentifiableAndroidDevice = "unidentifiableAndroid";

  static std::string GetDeviceId();
  static std::string GetMacAddress() { return Device::HardwareAddress(); }
  static std::string GetGoogleAdId() { return "NA"; }
  static std::string GetClientVersion() { return "1.0"; }
  static bool IsEmulator() { return Device::IsEmulator(); }

  // "US", or empty when it is not known.
  static std::string GetCountryFromLocale();
  static std::string GetCountry() { return GetCountryFromLocale(); }

  static int GetTimeZone();  // hours between local time and UTC
};
