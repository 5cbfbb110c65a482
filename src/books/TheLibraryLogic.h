#pragma once

#include "engine/values/Json.h"

// The player's books.
class TheLibraryLogic {
 public:
  static void InitializePlayerData() {}
  static void TrackSessionEnd(Json& /*properties*/) {}
};
