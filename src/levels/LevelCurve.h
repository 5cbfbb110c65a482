#pragma once

#include <string>
#include <vector>

#include "levels/GameLevel.h"

// The levels that every player of a language and bucket meets, in their order.
namespace LevelCurve {
std::vector<GameLevel> Load(const std::string& resource, const std::string& language);
std::vector<GameLevel> ParseFlatLevels(const Json& file, const std::string& language);  // by their numbers
}  // namespace LevelCurve
