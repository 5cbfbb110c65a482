#pragma once

#include "core/config/WordGames.h"

// What the titles do differently.
class GameBehavior {
 public:
  explicit GameBehavior(WordGames::GameNames) {}
};
