/*
 * Keeps the chosen difficulty as one JSON text in the store and decides from it whether harder
 * levels apply. The setting is not cached here: it is loaded for a question, and a change loads
 * the whole record, alters a field and saves it again, so the other fields survive. Questions
 * about the level in play go to the gameplay component instead, since that level keeps its kind
 * when the player changes the setting.
 */
#include "play/difficulty/DifficultySettingManager.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/storage/Store.h"
#include "levels/packs/CategoryPacksManager.h"
#include "play/MainController.h"
#include "play/PlayingLevel.h"
#include "play/difficulty/DifficultySettingManagerGameplay.h"
#include "play/hints/HintFeatureManager.h"
#include "player/Player.h"
#include "tracking/AmplitudePluginHelper.h"

namespace {
constexpr const char* key = "difficulty_setting";

// These texts are also what the store holds, and Load compares with "Challenging", so a new
// spelling would turn saved choices into Normal.
const char* Name(DifficultyMode mode) { return mode == DifficultyMode::Challenging ? "Challenging" : "Normal"; }

const UserProperties figures([](Json& player) {
  player.Set("Difficulty Setting", App::Title().SupportsDifficultySetting() ? Name(DifficultySettingManager::GetMode())
                                                                            : "Not supported in this game");
});
}  // namespace

DifficultySetting DifficultySetting::Load() {
  Json json;
  Json::Parse(Store::GetText(key), json);
  const Json& status = json["feature_status"];
  // A mode that is missing or unknown counts as Normal.
  return {.mode = json["mode"].AsText() == "Challenging" ? DifficultyMode::Challenging : DifficultyMode::Normal,
          .startingLevel = json["starting_level"].AsInt(),
          .prompted = status["feature_prompted"].AsBool(),
          .ftuxSeen = status["feature_isFtuxSeen"].AsBool()};
}

void DifficultySetting::Save() const {
  Json status = Json::Object({{"feature_prompted", prompted}, {"feature_isFtuxSeen", ftuxSeen}});
  Store::SetText(
      key, Json::Object({{"mode", Name(mode)}, {"starting_level", startingLevel}, {"feature_status", status}}).Write());
}

bool DifficultySettingManager::IsInThisGame() {
  return App::Title().SupportsDifficultySetting() && App::Title().GetCurrentLanguage() == "en";
}

DifficultyMode DifficultySettingManager::GetMode() { return DifficultySetting::Load().mode; }

void DifficultySettingManager::UpdateSetting(DifficultyMode mode) {
  DifficultySetting setting = DifficultySetting::Load();
  setting.mode = mode;
  // After a completed level the player's level has already advanced.
  MainController* controller = MainController::Instance();
  // Chosen during an unfinished level 40 this gives 41, so level 40 stays as it was built. Once 40
  // is complete the player's level reads 41 already, and nothing is added.
  setting.startingLevel = App::Player().level + (controller && controller->IsLevelComplete() ? 0 : 1);
  setting.Save();
  // In a pack letters change their price at once.
  if (WGHintButton* hint = HintFeatureManager::HintButton()) hint->CheckFreeHinting();
}

bool DifficultySettingManager::IsPlayingChallengingLevels() {
  DifficultySetting setting = DifficultySetting::Load();
  // The title and language are tested here too, so a stored choice of harder levels rests while
  // the game runs in another language.
  if (setting.mode != DifficultyMode::Challenging || !IsInThisGame()) return false;
  // Packs follow the mode alone. The starting level belongs to the normal progression and is not
  // compared for them.
  if (CategoryPacksManager::IsPlaying()) return true;
  if (PlayingLevel::CurrentGameplayMode() != GameplayMode::NormalProgression || setting.startingLevel == -1)
    return false;
  // The later of the two levels decides: a start at 12 with a prompt level of 30 gives harder
  // levels from 30 on, a start at 41 gives them from 41 on.
  return App::Player().level >= std::max(setting.startingLevel, App::GetGameEcon().difficultySettingPromptLevel);
}

float DifficultySettingManager::GetCurrentPointMultiplier() {
  auto* inLevel = DifficultySettingManagerGameplay::Instance();
  // Asks the level itself and not the setting. The 0 is for adding: it leaves the multiplier
  // unchanged in ordinary levels and where there is no gameplay component.
  return inLevel && inLevel->IsPlayingDifficultLevel() ? 2 : 0;
}

int DifficultySettingManager::PearsFromDifficulty() {
  auto* inLevel = DifficultySettingManagerGameplay::Instance();
  return inLevel ? inLevel->PearsFromDifficulty() : 0;
}

void DifficultySettingManager::ShowOnPromptLevel() {
  DifficultySetting setting = DifficultySetting::Load();
  if (setting.prompted || !IsInThisGame()) return;
  // Saved before the window opens, so a later call returns early whatever the player does with the
  // window.
  setting.prompted = true;
  setting.Save();
  ShowDifficultySettingPopup();
}

void DifficultySettingManager::ShowDifficultySettingPopup() {
  App::Title().ShowPaneMonolith("WGDifficultySettingPopup", false);
}
