#pragma once

#include "engine/objects/Callback.h"
#include "engine/values/Json.h"

// Hands events to the analytics services.
class TrackerManager {
 public:
  static TrackerManager& Instance() {
    static TrackerManager instance;
    return instance;
  }
  void Track(const std::string& event, const Json& properties) { tracked.Run(event, properties); }

  CallbackList<std::string, Json> tracked;  // every event, as it is recorded
};
