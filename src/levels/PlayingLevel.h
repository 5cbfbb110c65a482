/*
 * Both lookups give null, so their callers have to do without a level.
 */
#pragma once

#include "levels/GameLevel.h"

// The level in play.
class PlayingLevel {
 public:
  static const GameLevel* GetLevelForPlayerLevel() { return nullptr; }
  static const GameLevel* GetCategoryLevel() { return nullptr; }
};
