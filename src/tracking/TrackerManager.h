#pragma once

#include <set>

#include "engine/objects/Callback.h"
#include "tracking/Tracker.h"

// Hands events to the analytics services.
class TrackerManager {
 public:
  static TrackerManager& Instance() {
    static TrackerManager& instance = *new TrackerManager;  // outlives its trackers
    return instance;
  }

  void AddTracker(Tracker* tracker);
  void RemoveTracker(Tracker* tracker) { std::erase(trackers, tracker); }

  // What happens before the services are ready waits for them.
  void SetReady(bool value);

  void Track(const std::string& event, const Json& properties = {});
  void TrackOnce(const std::string& event, const Json& properties = {});  // in each run
  void TrackCharge(const Decimal& dollars, const Json& properties);
  void Identify(const std::string& id);
  void PeopleProperty(const std::string& name, const Json& value);
  void SuperProperty(const std::string& name, const Json& value);

  CallbackList<std::string, Json> tracked;  // every event, as it is recorded

 private:
  void Send(const std::string& event, Json properties);

  bool isReady = false;
  std::vector<Tracker*> trackers;
  std::vector<std::pair<std::string, Json>> waiting;
  std::set<std::string> trackedOnce;
};
