#pragma once

#include <string>

#include "levels/packs/CategoryPacksManager.h"
#include "play/PlayingLevel.h"

// Names a level among all that can be played: its mode, its pack, and its number there.
inline std::string LevelPlace(int further = 0) {
  return std::to_string(static_cast<int>(PlayingLevel::CurrentGameplayMode())) + ":" +
         std::to_string(CategoryPacksManager::CurrentPackId()) + ":" +
         std::to_string(PlayingLevel::GetCurrentPlayerLevelNumber() + further);
}
