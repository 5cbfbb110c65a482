#include "titles/timbrelle/GameProgressManager.h"

#include "core/app/App.h"
#include "engine/storage/Store.h"
#include "engine/values/Format.h"
#include "titles/timbrelle/CubrixPlayer.h"
#include "titles/timbrelle/board/BlockGame.h"
#include "titles/timbrelle/play/GamePlay.h"
#include "tracking/Events.h"
#include "tracking/TrackerManager.h"

namespace Cubrix {
namespace {
const char* Key(GameMode mode) { return mode == GameMode::Zen ? "kbx_savedlevel_zen" : "kbx_savedlevel"; }
}  // namespace

bool GameProgressManager::HasSavedGame(GameMode mode) { return Store::Has(Key(mode)); }

std::optional<Level> GameProgressManager::LoadSavedGame(GameMode mode) {
  std::string text = Store::GetText(Key(mode));
  auto level = text.empty() ? std::nullopt : Level::Parse(text);
  return level && level->gameMode == mode ? level : std::nullopt;
}

void GameProgressManager::SaveGame(const Level& level) {
  Store::SetText(Key(level.gameMode), level.ToText());
  App::Player().SaveState();
}

// What a level has taken so far is forgotten with that level only: a game of zen in between leaves it alone.
void GameProgressManager::ClearProgress(GameMode mode) {
  if (mode == GameMode::Challenge) CubrixPlayer::Instance().ForgetAttempt();
  Store::Delete(Key(mode));
  App::Player().SaveState();
}

void GameProgressManager::TrackLevelComplete(const Level& level) {
  const CubrixPlayer& player = CubrixPlayer::Instance();
  App::Tracker().Track(
      "Level Complete",
      Json::Object({{"Current Lvl",
                     FormatText("{0}-{1}", LevelManager::GetChapterIdFromPlayerLevel(level.levelId), level.levelId)},
                    {"Free Powerup Used", player.levelPowerupFreeUsed > 0 ? "True" : "False"},
                    {"Mode", GamePlay::IsEasyMode(level) ? "Easy" : "Default"},
                    {"Powerup Trash Used", player.GetPowerupAmountUsedThisLevel(PowerUpType::Trash)},
                    {"Powerup Bomb Used", player.GetPowerupAmountUsedThisLevel(PowerUpType::Bomb)},
                    {"Powerup Rainbow Used", player.GetPowerupAmountUsedThisLevel(PowerUpType::Fill)},
                    {"Rotations Used", player.GetCurrentRotationsUsed(level.gameMode)},
                    {"Rotation Prompt", player.GetRotationPrompted(level.gameMode)}}));
}

void GameProgressManager::TrackLevelReached(int level) {
  if (level <= 9 || level % 10 == 0) App::Tracker().Track(Events::LEVEL_REACHED + ("_" + std::to_string(level)));
}
}  // namespace Cubrix
