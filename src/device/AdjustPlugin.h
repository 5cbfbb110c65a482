#pragma once

#include "device/Analytics.h"

// What the attribution service tells of the way by which the player found the game.
class AdjustPlugin {
 public:
  using Attribution = Attribution::Source;
  static inline Attribution attribution;
};
