#pragma once

// Hands events to the analytics services.
class TrackerManager {
 public:
  static TrackerManager& Instance() {
    static TrackerManager instance;
    return instance;
  }
};
