#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/objects/Callback.h"
#include "minigames/shell/MinigameProgress.h"

// Runs a visit to a minigame, from its first puzzle until the player leaves. A session ends with the window that hands
// over the coins; whoever then plays on begins another one. The minigame itself is a MinigameScreen.
class MinigameManager : public MonoSingleton<MinigameManager>, public MinigameProgress {
 public:
  const std::string& CurrentMinigameId() const { return game.id; }
  const std::string& CurrentMinigameName() const { return game.name; }

  void ShowReached(Reached reached);  // the window for a chest or a new rank
  void HandleLevelFailed();
  void HandleGameContinue() { OnContinueMinigame.Run(); }
  void HandleGameRestart();  // from the last chest on
  void HandleCheckpointRankUpContinue() { OnCheckpointRankUpContinue.Run(); }
  void HandlePauseClicked() { OnPauseClicked.Run(); }
  void HandleHomeClicked(bool redirectToGameplay = false);

  CallbackList<> OnContinueMinigame, OnRestartMinigame, OnCheckpointRankUpContinue, OnPauseClicked;
  CallbackList<bool> TogglePopupWindow;  // a window hides the game, or does so no more
  CallbackList<> OnKnobsApplied;         // the server has told prices and ranks
  CallbackList<Json&> OnInjectTracking;  // the minigame's own part of what analytics hear of a session

  // To go on by video takes one more of them each time. What was watched counts until it is used or declined.
  int numVideosRequired = 1;
  int numVideosWatched = 0;
  bool QAHACK_FreeContinues = false;

  void Cointinue(const Decimal& cost) { sessionContinuePurchased += cost; }
  void TrackMinigameSessionEnd();

  static void Describe(Members<MinigameManager>& m) { m.handler("OnVideoResponse", &MinigameManager::AdWatched); }

 private:
  void InitMonoSingleton() override;
  void Start() override;
  void StartMinigameSession();
  void AdWatched() { sessionAdsWatched++; }  // for another try, or for coins
  void OnKnobs(const Json& knobs);
  void OnWindowOpened(bool hidesAll);
  void OnWindowClosed() { TogglePopupWindow.Run(false); }

  int sessionStartLevel = 0, sessionAdsWatched = 0;
  double sessionStartTime = 0;
  Decimal sessionContinuePurchased;
  bool sessionTracked = false;
};
