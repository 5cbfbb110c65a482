#include "play/tutorial/WGFTUXManager.h"

#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/storage/Stored.h"
#include "levels/LevelScene.h"
#include "play/MainController.h"
#include "play/board/WordRegion.h"
#include "player/Player.h"
#include "ui/windows/WGWindowManager.h"

namespace {
constexpr Stored<bool> skipPrompted{"Ftux_Skip_Prompted"};

const EconConfig& Defaults() { return App::Configuration().econConfig; }
}  // namespace

void FTUXDemoWindow::Enabled() {
  if (WGFTUXManager* manager = WGFTUXManager::Instance()) manager->currDemoWindow = this;
}

void FTUXDemoWindow::Disabled() {
  if (WGFTUXManager* manager = WGFTUXManager::Instance()) manager->currDemoWindow = nullptr;
}

void WGFTUXManager::InitMonoSingleton() {
  NotificationCenter::AddObserver(this, "OnServerSync");
  LoadKnobs();
}

int WGFTUXManager::LevelLimit() { return App::Title().FTUXLevel(); }
bool WGFTUXManager::IsEnabled() { return App::GetGameEcon().ftuxTutorialEnabled; }
bool WGFTUXManager::IsShowing() { return Instance() && Instance()->currDemoWindow; }

std::string_view WGFTUXManager::FirstWheel() {
  if (!CanShow()) return {};
  bool second = App::Title().PlayerLevel() > 1;
  if (App::Title().GetCurrentLanguage() == "es") return second ? "NUA" : "OLS";
  return second ? "EBD" : "YMG";
}

std::string WGFTUXManager::FirstWord() {
  WordRegion* board = WordRegion::Instance();
  bool untouched = board && !board->GetLines().empty() && board->GetCompletedWords().empty();
  return untouched && CanShow() ? board->GetLines().front()->answer : "";
}

bool WGFTUXManager::TimeToShow() {
  return App::Title().PlayerLevelHighest() <= LevelLimit() && !LevelScene::isDaily &&
         App::Title().GetActiveSceneType() == SceneType::Game;
}

void WGFTUXManager::OnMainControllerLoaded() {
  if (!TimeToShow()) return;
  if (IsEnabled())
    ShowFTUX();
  else
    App::Player().Properties().ftuxWasBlockedByKnob = true;
}

Routine WGFTUXManager::ShowFTUX() {
  co_await EndOfFrame();
  // Whoever has found a word already needs no lesson.
  if (WordRegion* board = WordRegion::Instance(); board && !board->GetCompletedWords().empty()) co_return;
  if (WGWindowManager* windows = WGWindowManager::Instance()) windows->CloseCurrentWindow();
  App::Title().ShowFTUXWindow();
}

void WGFTUXManager::SkipToLevel(int level) {
  if (MainController* controller = MainController::Instance()) controller->SkipToLevel(level);
}

void WGFTUXManager::SkipTutorial() {
  SkipToLevel(SkipTutorialLevel());
  PlayerProperties& properties = App::Player().Properties();
  properties.skippedTutorial = true;
  properties.Save();
}

bool WGFTUXManager::CheckAvailable() const {
  return App::Title().GetActiveSceneType() == SceneType::Game &&
         App::Title().PlayerLevel() == DisplayAdvancedPlayerLevel() &&
         AdvancedPlayerLevelSkip() > App::Title().PlayerLevel() && DisplayAdvancedPlayerPopup();
}

void WGFTUXManager::ShowAdvancedPlayerPopup() {
  if (!App::Gameplay().SupportAdvancedPlayerPopup() || skipPrompted) return;
  skipPrompted = true;
  if (CheckAvailable()) App::Title().ShowPaneMonolith("WGAdvancedPlayerPopup", false);
}

// An empty section leaves the one before.
void WGFTUXManager::LoadKnobs() {
  JsonDictionary knobs(App::GetGameEcon().GetGameplayKnobs());
  if (!knobs.GetKeys().empty()) gameplayKnobs = knobs;
}

bool WGFTUXManager::Knob(std::string_view key, bool usual, bool offline) const {
  if (gameplayKnobs.GetKeys().empty()) return offline;
  return gameplayKnobs.Contains(key) ? gameplayKnobs.GetBool(key) : usual;
}

int WGFTUXManager::Knob(std::string_view key, int usual, int offline) const {
  if (gameplayKnobs.GetKeys().empty()) return offline;
  return gameplayKnobs.Contains(key) ? gameplayKnobs.GetInt(key) : usual;
}

bool WGFTUXManager::DisplaySkipTutorial() const { return Knob("skip_tutorial", true, true); }
int WGFTUXManager::SkipTutorialLevel() const { return Knob("tutorial_level", 3, 3); }
bool WGFTUXManager::DisplayAdvancedPlayerPopup() const { return Knob("adv_e", true, Defaults().advancedPlayerEnabled); }
int WGFTUXManager::DisplayAdvancedPlayerLevel() const {
  return Knob("adv_d_l", 3, Defaults().advancedPlayerPopupDisplay);
}
int WGFTUXManager::AdvancedPlayerLevelSkip() const { return Knob("adv_r_l", 50, Defaults().advancedPlayerLevelToSkip); }

void WGFTUXManager::Describe(Members<WGFTUXManager>& m) { m.handler("OnServerSync", &WGFTUXManager::LoadKnobs); }

REGISTER(FTUXDemoWindow, Component);
REGISTER(WGFTUXManager, Component);
