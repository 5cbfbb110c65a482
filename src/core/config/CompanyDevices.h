#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/objects/ClassInfo.h"

struct AllowedDevice {
  std::string id;
  std::string description;  // whose it is

  static void Describe(Members<AllowedDevice>& m);
};

// The studio's own devices, on which the game offers its debug panel, a clock that can be moved, and more log lines.
class CompanyDevices {
 public:
  static CompanyDevices& Instance();  // from the resource "data/Company_Devices"

  bool CompanyDevice();  // whether this is one of them; the same answer for the whole run
  bool IsLowEndDevice() const;
  static std::string AllowedId();

  // Whether a developer device reports its purchases; the debug panel switches it.
  static bool TrackingAllowed() { return trackingAllowed; }
  static void SwitchDevice() { trackingAllowed = !trackingAllowed; }

  std::vector<AllowedDevice> allowedAddresses;  // of the network hardware, in capitals
  std::vector<AllowedDevice> allowedIDFAs;
  std::vector<AllowedDevice> deviceIds;  // as DeviceIdPlugin gives them
  std::vector<std::string> allowedEmails;
  std::vector<std::string> lowEndDevices;  // models

  static void Describe(Members<CompanyDevices>& m);

 private:
  std::optional<bool> answer;
  static inline bool trackingAllowed = false;
};
