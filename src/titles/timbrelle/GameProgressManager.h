#pragma once

#include "titles/timbrelle/board/Level.h"

namespace Cubrix {
// Keeps one game for each way to play, as it stood after the last move, and moves the player on.
namespace GameProgressManager {
bool HasSavedGame(GameMode mode);
std::optional<Level> LoadSavedGame(GameMode mode);
void SaveGame(const Level& level);
void ClearProgress(GameMode mode);

void TrackLevelComplete(const Level& level);
void TrackLevelReached(int level);
}  // namespace GameProgressManager
}  // namespace Cubrix
