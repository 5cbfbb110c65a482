#include "levels/LevelCurve.h"

#include "engine/storage/Resources.h"

std::vector<GameLevel> LevelCurve::Load(const std::string& resource, const std::string& language) {
  return ParseFlatLevels(Resources::Json(resource), language);
}

std::vector<GameLevel> LevelCurve::ParseFlatLevels(const Json& file, const std::string& language) {
  std::vector<GameLevel> levels;
  for (const Json& entry : file["levels"].Items()) levels.push_back(GameLevel::FromEntry(entry, language));
  std::ranges::stable_sort(levels, {}, &GameLevel::LevelIndex);
  return levels;
}
