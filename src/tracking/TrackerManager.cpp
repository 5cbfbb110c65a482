/*
 * Passes events to the trackers in the order these were added, or keeps them while the services
 * are not ready and sends them on once SetReady(true) comes. Track runs the tracked callbacks
 * first, so they hear of an event at once even when it has to wait. Charges, identities and
 * properties are not kept: they reach only the trackers added by then.
 */
#include "tracking/TrackerManager.h"

#include <algorithm>

#include "core/config/CompanyDevices.h"
#include "engine/log/Guard.h"
#include "net/ServerHandler.h"

// The studio's own devices must not spoil the figures, unless somebody there wants to see how they come in.
static bool IsSilent() { return CompanyDevices::Instance().CompanyDevice() && !CompanyDevices::TrackingAllowed(); }

// The list does not own its trackers. A second entry for the same one would bring it every event
// twice.
void TrackerManager::AddTracker(Tracker* tracker) {
  if (!std::ranges::count(trackers, tracker)) trackers.push_back(tracker);
}

void TrackerManager::SetReady(bool value) {
  isReady = value;
  if (!isReady) return;
  // The list is emptied before the first event goes out, so an event that comes in meanwhile goes
  // straight through and does not change the list under the loop.
  for (auto& [event, properties] : std::exchange(waiting, {})) Send(event, properties);
}

void TrackerManager::Track(const std::string& event, const Json& properties) {
  tracked.Run(event, properties);
  Json own = Json::Object(properties.Members());  // trackers add to it
  if (isReady) return Send(event, own);
  Log::Info(event + " waits until the services are ready");
  waiting.emplace_back(event, own);
}

void TrackerManager::Send(const std::string& event, Json properties) {
  // Where no connection is allowed the event is dropped, not kept for later.
  if (ServerHandler::InstanceExists() && !ServerHandler::Instance()->AllowServerConnection()) return;
  bool silent = IsSilent();
  for (Tracker* tracker : trackers)
    Guard([&] {
      silent && !tracker->IsForDevelopers() ? tracker->Stash(event, properties) : tracker->Track(event, properties);
    });
}

void TrackerManager::TrackOnce(const std::string& event, const Json& properties) {
  // The name counts as used from here on, even if the event still has to wait.
  if (trackedOnce.insert(event).second) Track(event, properties);
}

void TrackerManager::TrackCharge(const Decimal& dollars, const Json& properties) {
  if (IsSilent()) return;
  for (Tracker* tracker : trackers) Guard([&] { tracker->TrackCharge(dollars, properties); });
}

void TrackerManager::Identify(const std::string& id) {
  for (Tracker* tracker : trackers) Guard([&] { tracker->Identify(id); });
}

void TrackerManager::PeopleProperty(const std::string& name, const Json& value) {
  for (Tracker* tracker : trackers) Guard([&] { tracker->PeopleProperty(name, value); });
}

void TrackerManager::SuperProperty(const std::string& name, const Json& value) {
  for (Tracker* tracker : trackers) Guard([&] { tracker->SuperProperty(name, value); });
}
