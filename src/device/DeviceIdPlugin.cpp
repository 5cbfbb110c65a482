#include "device/DeviceIdPlugin.h"

#include <cmath>
#include <random>

#include "engine/storage/Store.h"
#include "engine/time/DeviceClock.h"

namespace {
constexpr const char* sharedId = "9774d56d682e549c";  // many phones claim this one
constexpr const char* substituteKey = "player_cached_uia";

// By this id the game server knows the player, so nobody may guess it.
std::string SubstituteId() {
  std::string id = Store::GetText(substituteKey);
  if (!id.empty()) return id;
  std::random_device chance;
  std::uniform_int_distribution<int> letter('A', 'Z');
  for (int i = 0; i < 12; i++) id += static_cast<char>(letter(chance));
  Store::SetText(substituteKey, id);
  return id;
}
}  // namespace

std::string DeviceIdPlugin::GetDeviceId() {
  std::string id = Device::SystemId();
  return id.empty() || id == sharedId ? "uia-" + SubstituteId() : "an-" + id;
}

std::string DeviceIdPlugin::GetCountryFromLocale() {
  std::string locale = Device::Locale();
  size_t hyphen = locale.find('-');
  return hyphen == locale.npos ? "" : locale.substr(hyphen + 1, 2);
}

int DeviceIdPlugin::GetTimeZone() {
  DateTime now = DeviceClock::UtcNow();
  return static_cast<int>(std::nearbyint((now.ToLocal() - now).TotalHours()));  // 4.5 hours are 4
}
