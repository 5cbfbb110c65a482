#pragma once

#include "engine/values/Json.h"

// Shows the studio's other games.
class WGMoreGamesManager {
 public:
  static void DigestMoreGamesKnobs(const Json& /*games*/) {}
};
