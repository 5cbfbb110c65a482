#pragma once

#include "engine/values/Json.h"

// The player's books.
class TheLibraryLogic {
 public:
  static void InitializePlayerData() {}
  static void GrantTargetBook() {}  // the one that the player chose as a reward
  static void TrackSessionEnd(Json& /*properties*/) {}
};
