#pragma once

#include <string>
#include <vector>

#include "levels/GameLevel.h"

// The levels that every player of a language and bucket meets, in their order.
struct LevelCurve {
  std::string bucket, language;
  std::vector<GameLevel> levels;

  static LevelCurve Load(const std::string& resource, const std::string& language, const std::string& bucket);
  static std::vector<GameLevel> ParseFlatLevels(const Json& file, const std::string& language);
};
