#include "core/time/DateTimeCheat.h"

#include <limits>

#include "core/NotificationCenter.h"
#include "core/config/CompanyDevices.h"
#include "engine/storage/Store.h"
#include "engine/time/DeviceClock.h"
#include "engine/values/Culture.h"

namespace {
constexpr const char* key = "DebugTimeDateCheat";
}

CallbackList<> DateTimeCheat::changed;

DateTime DateTimeCheat::Now() { return DeviceClock::LocalNow().AddSeconds(Seconds()); }
DateTime DateTimeCheat::UtcNow() { return DeviceClock::UtcNow().AddSeconds(Seconds()); }
DateTime DateTimeCheat::Today() { return Now().Date(); }

int DateTimeCheat::AdjustedSeconds() { return Store::GetInt(key); }
int DateTimeCheat::Seconds() { return CompanyDevices::Instance().CompanyDevice() ? AdjustedSeconds() : 0; }

void DateTimeCheat::Add(int64_t seconds, bool postNotification) {
  using Limits = std::numeric_limits<int>;
  Store::SetInt(key, static_cast<int>(std::clamp<int64_t>(AdjustedSeconds() + seconds, Limits::min(), Limits::max())));
  changed.Run();
  if (postNotification) NotificationCenter::PostNotification(nullptr, "OnDeferredReady");
}

void DateTimeCheat::ResetDate() {
  Store::Delete(key);
  changed.Run();
  NotificationCenter::PostNotification(nullptr, "OnDeferredReady");
}

DateTime DateTimeCheat::GetSimulatedDateTime() { return DeviceClock::LocalNow().AddSeconds(AdjustedSeconds()); }
DateTime DateTimeCheat::GetSimulatedUTCDateTime() { return DeviceClock::UtcNow().AddSeconds(AdjustedSeconds()); }

std::string DateTimeCheat::GetSimulatedDate() {
  const Culture& culture = Culture::Device();
  DateTime time = GetSimulatedDateTime();
  return time.ToText(culture.shortDate) + " " + time.ToText(culture.shortTime);
}
