#pragma once

#include "engine/values/Json.h"

// The player's score for new words and cleared levels.
class WordIQManager {
 public:
  static void AppendLevelCompleteProperties(Json& /*properties*/) {}
};
