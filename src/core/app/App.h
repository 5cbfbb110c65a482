#pragma once  // answered by app/App.cpp, as that asks features

#include <memory>
#include <string>
#include <vector>

#include "core/app/AppComponent.h"
#include "core/config/WordGames.h"
#include "engine/objects/Component.h"
#include "engine/objects/Scene.h"

class AppConfigs;
class DLCManager;
class GameBehavior;
class GameEcon;
class GameplayBehavior;
class InAppPurchasesManager;
class JsonApiRequester;
class MetaGameBehavior;
class Player;
class StorageManager;
class ThemesHandler;
class TrackerManager;

// The application: made once by the loader, it outlives every scene, holds the modules that all features share, and
// passes on what the platform and the game server tell. Features reach everything through its static operations.
class App : public Component {
 public:
  static WordGames::GameNames Game();
  static void SetGame(WordGames::GameNames title);  // before the application is made

  // Made when they are first asked for.
  static ::Player& Player();
  static void ResetPlayer();  // to a new one, who keeps the id on the game server
  static GameBehavior& GetBehavior();
  static MetaGameBehavior& Title();     // what this title does in a way of its own
  static GameplayBehavior& Gameplay();  // the same in its levels
  static GameEcon& GetGameEcon();
  template <class Econ>
  static Econ& GetGameSpecificEcon();  // defined beside GameEcon
  static StorageManager& Storage();
  static JsonApiRequester& ApiRequester();
  static TrackerManager& Tracker();
  static InAppPurchasesManager& Purchases();

  // The title's settings; while there is no application object those of a fresh title, with an error in the log.
  static AppConfigs& Configuration();

  // None before the start.
  static DLCManager* DLC();
  static ::ThemesHandler* ThemesHandler();  // nor for a title without themes

  // The first component of that class or one derived from it. A missing one is logged.
  template <class T>
  static T* GetComponent() {
    for (AppComponent* component : Components())
      if (T* found = dynamic_cast<T*>(component)) return found;
    ReportMissing(typeid(T));
    return nullptr;
  }

  static void StartSceneLoadingTimer();
  static const std::vector<float>& GetLoadingTimes();  // in seconds, of the scenes that were timed

  static void Quit();  // at the player's wish

  void OnServerResponded() { OnServerUpdatedData(); }
  static void Describe(Members<App>& m);

 protected:
  // What a kind of titles adds.
  using MakeComponent = std::unique_ptr<AppComponent> (*)(std::string gameName, std::string gameObjectName);
  template <class T>
  static std::unique_ptr<AppComponent> Make(std::string gameName, std::string gameObjectName) {
    return std::make_unique<T>(std::move(gameName), std::move(gameObjectName));
  }
  virtual std::vector<MakeComponent> GameComponents() { return {}; }
  virtual void StartApp() {}
  virtual void OnServerUpdatedData() {}

  static App* Current();
  void UpdateComponents();  // after an answer of the server

 private:
  void Created() override;
  void Start() override;
  void CreateComponents();
  Routine InitializeOnMainThread(std::vector<AppComponent*> waiting);
  void OnSceneLoaded();
  void RecordLoadingTime();
  void OnApplicationPause(bool pauseStatus);
  void OnApplicationQuit();
  void OnNetworkConnectivityResponse();
  static void PauseComponents(bool pauseStatus);
  static void SynchronizeWithServer();
  static GameEcon& SetGameEcon(std::unique_ptr<GameEcon> econ);
  static std::vector<AppComponent*> Components();
  static void ReportMissing(const std::type_info& type);

  std::string playerData;  // the class of the title's player record, where it has one of its own
  bool appStarted = false;
  bool isFirstSceneLoad = true;
  bool initialServerCallDone = false;
  std::vector<std::unique_ptr<AppComponent>> components;
  Ref<DLCManager> dlcManager;
  Ref<::ThemesHandler> themesHandler;
  std::vector<float> sceneLoadingTimes;
  double sceneStartedLoading = 0;  // 0 while no load is timed
};
