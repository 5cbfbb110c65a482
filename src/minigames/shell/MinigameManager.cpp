#include "minigames/shell/MinigameManager.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/scenes/Bootstrapper.h"
#include "core/titles/GameBehavior.h"
#include "engine/time/Time.h"
#include "minigames/shell/MinigamesKnobsManager.h"
#include "minigames/shell/MinigamesUIController.h"
#include "minigames/shell/MinigamesWindowManager.h"
#include "player/Player.h"
#include "tracking/Events.h"
#include "tracking/TrackerManager.h"

void MinigameManager::InitMonoSingleton() {
  if (const MiniGame* chosen = App::Configuration().minigamesConfig.GetMiniGameByIndex(Bootstrapper::currentMinigame))
    game = *chosen;
}

void MinigameManager::Start() {
  Log::Info("Loading minigame index: " + std::to_string(Bootstrapper::currentMinigame));
  if (auto* windows = MinigamesWindowManager::Instance()) {
    windows->onWindowOpened.Add(this, &MinigameManager::OnWindowOpened);
    windows->onWindowClosed.Add(this, &MinigameManager::OnWindowClosed);
  }
  NotificationCenter::AddObserver(this, "OnVideoResponse");
  MinigamesKnobsManager::OnKnobsRecieved = {this, &MinigameManager::OnKnobs};
  UpdateGameplayDataFromKnobs(MinigamesKnobsManager::GetKnobs());
  LoadCurrentPlayerData();
  StartMinigameSession();
  Scenes::Load(game.scene, Scenes::Mode::Additive);
}

void MinigameManager::OnKnobs(const Json& knobs) {
  UpdateGameplayDataFromKnobs(knobs);
  OnKnobsApplied.Run();
}

void MinigameManager::OnWindowOpened(bool hidesAll) {
  if (hidesAll) TogglePopupWindow.Run(true);
}

void MinigameManager::ShowReached(Reached reached) {
  if (reached == Reached::Checkpoint) MinigamesUIController::ShowCheckpoint();
  if (reached == Reached::Rank) MinigamesUIController::ShowRankup();
}

void MinigameManager::HandleLevelFailed() { MinigamesUIController::ShowContinue(); }

void MinigameManager::HandleGameRestart() {
  LoadCurrentPlayerData();
  StartMinigameSession();
  OnRestartMinigame.Run();
}

void MinigameManager::HandleHomeClicked(bool redirectToGameplay) {
  Bootstrapper* ways = Bootstrapper::Instance();
  if (ways->IsLoadingScene() || App::Title().IsLoadingScene()) return;
  MinigamesWindowManager::Instance()->canShowWindows = false;
  ways->HandleLeaveMinigame(redirectToGameplay, game.scene);
}

void MinigameManager::StartMinigameSession() {
  sessionStartLevel = currentPlayerLevel;
  sessionAdsWatched = 0;
  sessionStartTime = Time::running;
  sessionContinuePurchased = 0;
  sessionTracked = false;
}

// The window that ends a session comes back after a visit to the store.
void MinigameManager::TrackMinigameSessionEnd() {
  if (std::exchange(sessionTracked, true)) return;
  PlayerProperties& properties = App::Player().Properties();
  properties.mgPlaysCount++;
  properties.mgCoinsRewarded += RewardDue();
  properties.mgAdsCount += sessionAdsWatched;

  bool byLink = Bootstrapper::deeplinkedWhichMinigame == game.deeplinkIndex && !Bootstrapper::DeeplinkConsumed();
  Bootstrapper::SetDeeplinkConsumed(true);
  const MinigameLevelRank& rank = GetCurrentRank();
  Json session = Json::Object({{"Mini Game Deeplink", byLink},
                               {"Mini Game Name", game.name},
                               {"Current Rank", rank.rankName},
                               {"Checkpoint on Start", sessionStartLevel},
                               {"Checkpoint on End", currentPlayerData.checkpointLevel + rank.rankLevel},
                               {"Ads Watched", sessionAdsWatched},
                               {"Coin Continues Used", sessionContinuePurchased},
                               {"Total Time Played", static_cast<float>(Time::running - sessionStartTime)},
                               {"Reward Coins", RewardDue()}});
  OnInjectTracking.Run(session);
  App::Tracker().Track(Events::WG_MINIGAME_SESSION, session);
}
REGISTER(MinigameManager, Component);
