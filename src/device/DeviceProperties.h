#pragma once

#include <string>

#include "device/Device.h"
#include "engine/storage/Store.h"
#include "engine/values/Strings.h"

// What the services tell of the device.
class DeviceProperties {
 public:
  static std::string DeviceModel() { return Device::Model(); }
  static std::string MacAddress() { return Device::HardwareAddress(); }
  static std::string OSVersion() { return Device::SystemVersion(); }
  static std::string LanguageCode() { return Store::GetText("Language"); }  // the one the game is played in
  static std::string LocaleFromDevice() { return Device::Locale(); }
  static std::string Platform() { return "android"; }
  static std::string Idfa() { return {}; }
  static std::string NotificationToken() { return {}; }  // empty until the platform gives one

  // For invitations: "13" of "Android OS 13 / API-33", and a model without its maker.
  static std::string SimpleOSVersion() {
    auto words = Strings::Split(OSVersion(), " ");
    return words[words.size() < 3 ? 0 : 2];
  }
  static std::string SimpleDeviceModel() { return Strings::Split(DeviceModel(), " ").back(); }
};
