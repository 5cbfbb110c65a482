/*
 * Serves levels by number from a single English curve, loaded on first use, whatever the player's
 * language or bucket.
 */
#include "levels/QLRChapterManager.h"

#include "core/app/App.h"
#include "levels/LevelCurve.h"
#include "player/Player.h"

GameLevel QLRChapterManager::GetGameLevel(int playerLevel) {
  static const LevelCurve curve = LevelCurve::Load("game/Quillora/Levels/android/en/Flattened_Levels", "en", "A");
  if (curve.levels.empty()) return {};
  // The curve repeats: with 500 levels, 501 is the first again. Numbers below 1 give the first
  // too.
  return curve.levels[static_cast<size_t>(std::max(playerLevel - 1, 0)) % curve.levels.size()];
}

GameLevel QLRChapterManager::GetGameLevelForPlayerLevelFromChapter(int playerLevel, bool /*checkLevelSkip*/) {
  // A negative number stands for the player's own level.
  return GetGameLevel(playerLevel < 0 ? App::Player().level : playerLevel);
}
