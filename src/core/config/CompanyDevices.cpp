#include "core/config/CompanyDevices.h"

#include "device/DeviceIdPlugin.h"
#include "engine/storage/Resources.h"
#include "engine/values/Strings.h"

namespace {
// A device that does not tell its address matches nobody, even where an entry was left blank.
bool Lists(const std::vector<AllowedDevice>& devices, const std::string& id) {
  return !id.empty() && std::any_of(devices.begin(), devices.end(), [&](auto& device) { return device.id == id; });
}

std::string MacAddress() { return Strings::Upper(DeviceIdPlugin::GetMacAddress()); }
}  // namespace

CompanyDevices& CompanyDevices::Instance() {
  static CompanyDevices instance = [] {
    CompanyDevices listed;
    ClassDetail::Of<CompanyDevices>().Read(&listed, Resources::Json("data/Company_Devices"));
    return listed;
  }();
  return instance;
}

bool CompanyDevices::CompanyDevice() {
  if (!answer) answer = Lists(deviceIds, DeviceIdPlugin::GetDeviceId()) || Lists(allowedAddresses, MacAddress());
  return *answer;
}

bool CompanyDevices::IsLowEndDevice() const {
  return std::find(lowEndDevices.begin(), lowEndDevices.end(), Device::Model()) != lowEndDevices.end();
}

std::string CompanyDevices::AllowedId() {
  return "AllowedId: " + (Instance().CompanyDevice() ? "mac " + MacAddress() : "None");
}

void AllowedDevice::Describe(Members<AllowedDevice>& m) {
  m.field("id", &AllowedDevice::id).field("description", &AllowedDevice::description);
}

void CompanyDevices::Describe(Members<CompanyDevices>& m) {
  m.field("allowedAddresses", &CompanyDevices::allowedAddresses)
      .field("allowedIDFAs", &CompanyDevices::allowedIDFAs)
      .field("deviceIds", &CompanyDevices::deviceIds)
      .field("allowedEmails", &CompanyDevices::allowedEmails)
      .field("lowEndDevices", &CompanyDevices::lowEndDevices);
}

REGISTER(AllowedDevice);
REGISTER(CompanyDevices);
