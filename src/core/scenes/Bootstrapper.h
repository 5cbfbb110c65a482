#pragma once  // answered by app/Bootstrapper.cpp, as that asks features

#include "core/scenes/SceneType.h"
#include "core/singletons/MonoSingleton.h"
#include "engine/storage/Stored.h"

// Leads from scene to scene: the first way of a run, once scenes may be loaded at all, and the ways into and out of
// minigames. The new scene is loaded on top of the old one, which goes afterwards.
class Bootstrapper : public MonoSingleton<Bootstrapper> {
 public:
  // The first way of a run, as a deep link or its absence decides. Before "UnlockSceneLoading" the last request waits.
  void HandleNoDeeplinkMinigame();
  void HandleDeeplinkMainGame();  // into the player's level, also from a running game
  void HandleDeeplinkIntoMinigame(int minigame);
  void UnlockSceneLoading();
  bool CanLoadScenes() const { return canLoadScenes; }

  void HandlePlayMinigame(int minigame);
  // To the lobby, or through it to the level scene.
  void HandleLeaveMinigame(bool redirectToGameplay, std::string minigameScene);

  // Dropped while another load is under way.
  void LoadScene(SceneType sceneToLoad, bool redirectToGameplay = false);
  bool IsLoadingScene() const { return isLoadingScene; }

  // What is remembered from run to run.
  static constexpr Stored<int> currentMinigame{"mrf_mini"};  // the one to return to, from 1; 0 for none
  static constexpr Stored<bool> hasEnteredMainGame{"mrf_mini_dplnk"};
  static constexpr Stored<int, EncryptedStore> deeplinkedWhichMinigame{"mrf_mini_which_dplnk", -1};  // at the install
  static bool DeeplinkConsumed();
  static void SetDeeplinkConsumed(bool value);

  static void Describe(Members<Bootstrapper>& m);

 private:
  void InitMonoSingleton() override;
  void OnSceneLoaded();
  void RunOrQueue(bool now, Action step);
  void LoadFirst(SceneType sceneToLoad);
  Routine FollowIntoMinigame();
  bool IsInMinigame() const;
  Routine Load(std::string scene, std::string lastScene, SceneType type, bool redirectToGameplay);
  void EnterMinigame();

  Action queued;
  Action afterLoad;
  bool hasHandled = false;
  bool canLoadScenes = false;
  bool isLoadingScene = false;
};
