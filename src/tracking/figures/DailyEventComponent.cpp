/*
 * Keeps the time of the last count in the device store and compares it with the device clock on
 * each question.
 */
#include "tracking/figures/DailyEventComponent.h"

#include "core/time/MRFDateTime.h"
#include "engine/storage/Store.h"
#include "engine/time/DeviceClock.h"

DailyEventComponent::DailyEventComponent(const std::string& name) : key("daily_event_component_" + name) {
  // A time from an earlier run is left alone, so a restart does not prolong the 24 hours.
  if (!Store::Has(key)) Reset();
}

bool DailyEventComponent::IsTracked() const {
  Json kept;
  Json::Parse(Store::GetText(key), kept);
  DateTime now = DeviceClock::UtcNow();
  // A time that cannot be read is taken as now and so counts as tracked. After 23 hours the answer
  // is true, after 24 false.
  return (now - MRFDateTime::Parse(kept["updatedAt"].AsText(), now)).TotalDays() < 1;
}

void DailyEventComponent::Reset() {
  Store::SetText(key, Json::Object({{"name", key}, {"updatedAt", DeviceClock::UtcNow().ToText()}}).Write());
}
