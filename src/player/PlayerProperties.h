#pragma once

#include <string>

// The player's profile and lifetime counters.
class PlayerProperties {
 public:
  std::string lastSeenDateString = "unknown";
  bool installedFromMGDeeplink = false;  // the first way led to a minigame

  int lifetimeHints = 0;
  int lifetimeFreeHints = 0;
  int lifetimeHintPickers = 0;
  int lifetimeMegaHints = 0;
  int lifetimeCheckHints = 0;
};
