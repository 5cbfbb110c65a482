#include "core/scenes/Bootstrapper.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/scenes/SceneDictator.h"
#include "core/scenes/WGManagerLoader.h"
#include "core/titles/GameBehavior.h"
#include "levels/LevelScene.h"
#include "levels/QLDataParser.h"
#include "player/Player.h"
#include "ui/covers/ScreenFaderV2.h"
#include "ui/windows/WindowManager.h"

namespace {
constexpr const char* deeplinkConsumed = "mrf_deeplink_consumed";
}  // namespace

bool Bootstrapper::DeeplinkConsumed() { return Store::Has(deeplinkConsumed); }
void Bootstrapper::SetDeeplinkConsumed(bool value) {
  value ? Store::SetText(deeplinkConsumed, "consumed") : Store::Delete(deeplinkConsumed);
}

void Bootstrapper::InitMonoSingleton() {
  object->Survive();
  NotificationCenter::AddObserver(this, "UnlockSceneLoading");
  SceneDictator* scenes = SceneDictator::Instance();  // also makes the lobby the active scene
  if (scenes) scenes->onSceneLoaded.Add(this, &Bootstrapper::OnSceneLoaded);
}

// For the first time, or again after a link into a minigame.
void Bootstrapper::OnSceneLoaded() {
  if (App::Title().GetActiveSceneType() == SceneType::Lobby) hasEnteredMainGame = true;
}

void Bootstrapper::UnlockSceneLoading() {
  canLoadScenes = true;
  std::exchange(queued, {})();
}

void Bootstrapper::RunOrQueue(bool now, Action step) {
  if (now)
    step();
  else
    queued = std::move(step);
}

void Bootstrapper::LoadFirst(SceneType sceneToLoad) {
  LoadScene(sceneToLoad);
  hasHandled = true;
}

// Who once came for a minigame and has never seen the lobby is led back to that minigame, unless it has gone since.
void Bootstrapper::HandleNoDeeplinkMinigame() {
  RunOrQueue(!hasHandled && canLoadScenes, Action(this, [this] {
    if (!App::Configuration().minigamesConfig.CanBePlayed(currentMinigame)) currentMinigame = 0;
    bool toLobby = currentMinigame < 1 || hasEnteredMainGame;
    LoadFirst(toLobby ? SceneType::Lobby : SceneType::Minigame);
  }));
}

void Bootstrapper::HandleDeeplinkMainGame() {
  if (hasHandled) {
    // Whoever plays is not disturbed, also where all scenes count as a minigame's.
    if (App::Title().GetSceneTypeFromSceneName(Scenes::Active().name) == SceneType::Game) return;
    LevelScene::PlayDaily(false);
    return App::Title().PlayGame();
  }
  RunOrQueue(canLoadScenes, Action(this, [this] {
               // Whoever comes straight into a level has not passed the lobby, where the levels are read.
               if (App::Title().HasWordLevels()) QLDataParser::Instance();
               LoadFirst(SceneType::Game);
             }));
}

void Bootstrapper::HandleDeeplinkIntoMinigame(int minigame) {
  if (!App::Configuration().minigamesConfig.CanBePlayed(minigame)) return HandleNoDeeplinkMinigame();
  if (IsInMinigame() && currentMinigame == minigame) return;  // whoever plays goes on
  App::Player().Properties().installedFromMGDeeplink = true;
  hasEnteredMainGame = false;
  currentMinigame = minigame;
  deeplinkedWhichMinigame = minigame;
  RunOrQueue(canLoadScenes, Action(this, [this] { FollowIntoMinigame(); }));
}

// Whoever is on the way somewhere arrives there first. In a minigame another run takes the place of the present one.
Routine Bootstrapper::FollowIntoMinigame() {
  while (isLoadingScene || App::Title().IsLoadingScene()) co_await NextFrame{};
  if (IsInMinigame())
    App::Title().LoadScene(SceneType::Minigame, true);
  else
    LoadFirst(SceneType::Minigame);
}

bool Bootstrapper::IsInMinigame() const {
  return Scenes::Find(App::Title().GetSceneNameFromSceneType(SceneType::Minigame)) && !afterLoad;
}

void Bootstrapper::HandlePlayMinigame(int minigame) {
  currentMinigame = minigame;
  LoadScene(SceneType::Minigame);
}

// The active scene goes with the navigation. What else the minigame has loaded, its framework at least, goes later; who
// presses a button that can still be seen there has left already.
void Bootstrapper::HandleLeaveMinigame(bool redirectToGameplay, std::string minigameScene) {
  if (afterLoad) return;
  LoadScene(SceneType::Lobby, redirectToGameplay);
  afterLoad = [scenes =
                   std::vector{std::move(minigameScene), App::Title().GetSceneNameFromSceneType(SceneType::Minigame)}] {
    for (const std::string& scene : scenes)
      if (Scenes::Find(scene)) Scenes::Unload(scene);
  };
}

void Bootstrapper::LoadScene(SceneType sceneToLoad, bool redirectToGameplay) {
  if (isLoadingScene) return;
  // A quick player enters before the last minigame has gone: it makes way for the new one.
  if (sceneToLoad == SceneType::Minigame) std::exchange(afterLoad, {})();
  Load(App::Title().GetThemedSceneName(sceneToLoad), Scenes::Active().name, sceneToLoad, redirectToGameplay);
}

// A scene that cannot be loaded leaves everything as it was. On the way into a minigame the old ones, which can still
// be seen for a moment, lead nowhere else.
Routine Bootstrapper::Load(std::string scene, std::string lastScene, SceneType type, bool redirectToGameplay) {
  isLoadingScene = true;
  Ref<ScreenFaderV2> cover = type == SceneType::Minigame ? ScreenFaderV2::Instance() : nullptr;
  if (cover) cover->Guard(true);
  std::vector<std::string> old = {lastScene};
  if (type == SceneType::Minigame)
    for (Scene* each : Scenes::Loaded())  // a page may lie above the lobby
      if (App::Title().GetSceneTypeFromSceneName(each->name) != SceneType::Minigame) old.push_back(each->name);
  auto load = Scenes::Load(scene, Scenes::Mode::Additive);
  co_await Until{[=] { return load->done; }};
  if (load->failed) {
    if (cover) cover->Guard(false);
    isLoadingScene = false;
    afterLoad = {};
    co_return;
  }
  co_await Seconds{0.25f};
  for (const std::string& each : old) {
    if (!Scenes::Find(each)) continue;
    auto unload = Scenes::Unload(each);
    co_await Until{[=] { return unload->done; }};
  }
  if (cover) cover->Guard(false);
  if (type == SceneType::Minigame) EnterMinigame();
  bool fromMinigame = App::Title().GetSceneTypeFromSceneName(lastScene) == SceneType::Minigame;
  if (redirectToGameplay)
    App::Title().LoadScene(SceneType::Game, false);
  else if (type == SceneType::Lobby && fromMinigame && WindowManager::Find("WGWindowManager") &&
           !App::Title().IsLoadingScene())  // a link may already lead on
    App::Title().ShowPaneMonolith("MinigamesPopup", false);
  isLoadingScene = false;
  if (!afterLoad) co_return;
  co_await Seconds{0.5f};
  std::exchange(afterLoad, {})();
}

// A minigame gets the machine to itself.
void Bootstrapper::EnterMinigame() {
  for (WGManagerLoader* managers : Objects::All<WGManagerLoader>(true)) managers->KillYourself();
}

void Bootstrapper::Describe(Members<Bootstrapper>& m) {
  m.handler("UnlockSceneLoading", &Bootstrapper::UnlockSceneLoading)
      .handler("HandleNoDeeplinkMinigame", &Bootstrapper::HandleNoDeeplinkMinigame)
      .handler("HandleDeeplinkIntoMinigame", &Bootstrapper::HandleDeeplinkIntoMinigame)
      .handler("HandleDeeplinkMainGame", &Bootstrapper::HandleDeeplinkMainGame);
}
REGISTER(Bootstrapper, Component);
