#pragma once

#include <cmath>
#include <string>

#include "device/Device.h"
#include "engine/time/DeviceClock.h"

// How the services know the device.
class DeviceIdPlugin {
 public:
  // The id of a device that has none; the game server must never hear it.
  static constexpr const char* unidentifiableAndroidDevice = "unidentifiableAndroid";

  static std::string GetDeviceId() { return "an-" + Device::SystemId(); }
  static std::string GetMacAddress() { return Device::HardwareAddress(); }
  static std::string GetGoogleAdId() { return "NA"; }
  static std::string GetClientVersion() { return "1.0"; }

  // "US", or empty when it is not known.
  static std::string GetCountryFromLocale() {
    std::string locale = Device::Locale();
    size_t hyphen = locale.find('-');
    return hyphen == locale.npos ? "" : locale.substr(hyphen + 1, 2);
  }
  static std::string GetCountry() { return GetCountryFromLocale(); }

  // Hours between local time and UTC.
  static int GetTimeZone() {
    return static_cast<int>(std::lround((DeviceClock::LocalNow() - DeviceClock::UtcNow()).TotalHours()));
  }
};
