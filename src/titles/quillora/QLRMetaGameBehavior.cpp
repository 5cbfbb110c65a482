/*
 * Carries out what the main title does around the board: leaving for the lobby, opening the pause
 * menu, storing levels, and naming levels for tracking. The tracking methods ask in a fixed order,
 * minigame first, then daily challenge, then normal play, with category packs told apart just for
 * the level's name.
 */
#include "titles/quillora/QLRMetaGameBehavior.h"

#include "core/themes/ThemesHandler.h"
#include "core/titles/GameBehavior.h"
#include "daily/WGDailyChallengeManager.h"
#include "engine/objects/Scene.h"
#include "levels/LevelScene.h"
#include "levels/QLDataParser.h"
#include "levels/packs/CategoryPacksManager.h"
#include "minigames/shell/MinigameManager.h"
#include "play/PlayingLevel.h"
#include "play/QLRChapterManager.h"
#include "player/Prefs.h"
#include "tracking/AmplitudePluginHelper.h"
#include "ui/Localization.h"

SceneType QLRMetaGameBehavior::GetActiveSceneType() const { return GetSceneTypeFromSceneName(Scenes::Active().name); }

void QLRMetaGameBehavior::OnClickHome() {
  // Must come before PlayDaily(false), since the choice of name depends on whether the daily
  // challenge is still on.
  AmplitudePluginHelper::lastFeatureAccessPoint =
      LevelScene::isDaily ? "lobby_dcpause_home_button" : "lobby_gameplay_home_button";
  LevelScene::PlayDaily(false);
  LoadScene(SceneType::Lobby, false);
}

SceneObject* QLRMetaGameBehavior::OpenPauseMenu() {
  Component* menu = ShowPaneMonolith("WGFeatureMenu", true);
  // A menu that could not be shown gives null, which callers have to expect.
  return menu ? menu->object : nullptr;
}

void QLRMetaGameBehavior::SaveLevelsFromChaptersCurrentGame(const Json& chapters, const std::string& language) {
  if (QLDataParser* levels = QLDataParser::Instance()) levels->SaveLevelsFromChaptersDict(chapters, language);
}

// The parser takes the levels from the resources as soon as it exists.
void QLRMetaGameBehavior::SaveAllLevelsForCurrentGame(const Json&) { QLDataParser::Instance(); }

std::string QLRMetaGameBehavior::GetTitleFormat() const {
  return ThemesHandler::CurrentThemeName() == "Skeuomorphic" ? "•{0}•" : "{0}";
}

std::string QLRMetaGameBehavior::GetGoldenPearNameForGame() const {
  return Localization::Localize("golden_pears", "Golden Pears");
}
std::string QLRMetaGameBehavior::GetGoldenPearNameForGameUpper() const {
  return Localization::Localize("golden_pears_upper", "GOLDEN PEARS");
}

// Asked between two levels, this must not choose the next one: that is up to its start.
std::string QLRMetaGameBehavior::GetLevelNameForTracking() const {
  // A running minigame goes first, whatever the state of the levels behind it.
  if (auto* minigame = MinigameManager::Instance()) return minigame->CurrentMinigameName();
  if (LevelScene::isDaily) return WGDailyChallengeManager::GetLevelForTracking();
  if (CategoryPacksManager::IsPlaying()) {
    PlayingLevel::Level level =
        PlayingLevel::GetLevel(GameplayMode::CategoryPacks, CategoryPacksManager::CurrentPackId());
    return level ? level->word : "";
  }
  PlayingLevel::Level level = PlayingLevel::GetLevel(GameplayMode::NormalProgression);
  // The level last played counts only while its number is the player's. Once the player has moved
  // from 41 to 42, level 41 is passed over and 42 is looked up in the chapters.
  bool present = level && level->playerLevel == PlayerLevel();
  return present ? level->word : QLRChapterManager::GetGameLevel(PlayerLevel()).word;
}

std::string QLRMetaGameBehavior::GetLevelForTracking() const {
  auto place = [](std::string chapter, int level) { return chapter + "-" + std::to_string(level); };
  if (auto* minigame = MinigameManager::Instance())
    return place(minigame->GetCurrentRank().rankName, minigame->GetCurrentRank().rankLevel);
  if (LevelScene::isDaily) return WGDailyChallengeManager::GetStageForTracking();
  // The stored level counts from 0 and the tracked one from 1: chapter 3 with stored level 4 is
  // told as "3-5".
  return place(std::to_string(Prefs::CurrentChapter()), Prefs::CurrentLevel() + 1);
}
