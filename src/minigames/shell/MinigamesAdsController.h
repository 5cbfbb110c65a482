#pragma once

#include "services/adverts/HeyZapAdTag.h"

// Videos that let a player go on in a minigame. They are there for everybody, whatever the player's level.
class MinigamesAdsController {
 public:
  // Whether one begins. `watched` is told when it has earned its reward; one that is closed early tells nobody.
  static bool ShowIncentivizedVideo(HeyZapAdTag tag, Callback<> watched);
};
