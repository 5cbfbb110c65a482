#pragma once

#include <string>

// What the attribution service tells of the way by which the player found the game.
class AdjustPlugin {
 public:
  struct Attribution {
    std::string network, campaign, adgroup, trackerName, trackerToken;
  };
  static inline Attribution attribution;
};
