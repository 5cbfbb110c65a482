#pragma once

#include <string_view>

#include "engine/values/Json.h"

// Hands events to the analytics services.
class TrackerManager {
 public:
  static TrackerManager& Instance() {
    static TrackerManager instance;
    return instance;
  }
  void Track(std::string_view /*event*/, const Json& /*properties*/) {}
};
