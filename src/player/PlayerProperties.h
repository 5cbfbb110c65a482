#pragma once

#include <string>

// The player's profile and lifetime counters.
class PlayerProperties {
 public:
  std::string lastSeenDateString = "unknown";
};
