/*
 * Holds what the trackers for outside services share: a status text built from two flags, the
 * filling in of level and coins, and the form of an event's name used as a key.
 */
#include "tracking/services/ServiceTracker.h"

#include "core/app/App.h"
#include "core/titles/MetaGameBehavior.h"
#include "engine/values/Strings.h"
#include "player/Player.h"

std::string ServiceTracker::ErrorMessage() const {
  if (!initialized) return "Not initialized!";
  return std::string("Plugin initialized. ") +
         (isEventTrackingWorking ? "Event Tracking is working correctly. " : "Event Tracking is not being used. ");
}

void ServiceTracker::AddLevelAndCoins(Json& properties) {
  // Values that the event brought itself are kept.
  if (!properties.Has("level")) properties.Set("level", std::to_string(App::Title().PlayerLevel()));
  if (!properties.Has("coins")) properties.Set("coins", App::Player().Credits().ToText());
}

std::string ServiceTracker::Key(const std::string& event) { return Strings::Lower(Strings::Replace(event, " ", "_")); }
