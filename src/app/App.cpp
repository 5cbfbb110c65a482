/*
 * Holds the running application together: it owns the modules that depend on the title and drives
 * the components through start, scene changes, pauses and the end. SetGame comes first, then the
 * static accessors make each module when it is first asked for. Created claims the single instance
 * and subscribes to events, and Start makes the player before the components and then turns to the
 * server. From then on a loaded scene or a pause saves the player and exchanges data with the
 * server, while quitting only saves.
 */
#include "core/app/App.h"

#include <thread>

#include "core/D.h"
#include "core/NotificationCenter.h"
#include "core/app/AppConfigs.h"
#include "core/themes/ThemesHandler.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "economy/purchases/InAppPurchasesManager.h"
#include "economy/purchases/PurchasesHandler.h"
#include "engine/app/Application.h"
#include "engine/app/Options.h"
#include "engine/log/Guard.h"
#include "engine/storage/Store.h"
#include "engine/time/DeviceClock.h"
#include "engine/time/Time.h"
#include "net/DLCManager.h"
#include "net/JsonApiRequester.h"
#include "net/LocalServer.h"
#include "net/NetworkConnectivityPinger.h"
#include "net/ServerHandler.h"
#include "offers/SubscriptionHandler.h"
#include "player/Player.h"
#include "player/StorageManager.h"
#include "tracking/TrackerManager.h"
#include "tracking/TrackingComponent.h"

namespace {
// Empty until Created has run, so the static functions below test it and have an answer without
// it.
Ref<App> app;
WordGames::GameNames game = WordGames::None;
// Set by App::Quit alone and read when the application ends, so that the session's tracking can
// tell the button from other ways out.
bool quitByButton = false;

// What depends on the title. Never destroyed: other static objects, which it uses, may be gone before it.
struct Modules {
  std::unique_ptr<Player> player;
  std::unique_ptr<GameBehavior> behavior;
  std::unique_ptr<GameEcon> econ;
  std::unique_ptr<StorageManager> storage;
  std::unique_ptr<JsonApiRequester> apiRequester;
  std::unique_ptr<InAppPurchasesManager> purchases;
};
Modules& modules = *new Modules;
}  // namespace

WordGames::GameNames App::Game() { return game; }

// Comes before the first use of the behavior or the economy, since both are built once for the
// title stored here. Before there is an application, the modules are dropped, so that none made
// for another title stays.
void App::SetGame(WordGames::GameNames title) {
  game = title;
  if (!app) modules = {};  // the first scene may come again, and must not take the player away
}

Player& App::Player() {
  if (!modules.player) {
    // The player is stored before it is initialized, so code that runs during Initialize and asks
    // for App::Player() gets this one instead of making another.
    modules.player = Maker<::Player, std::string>::Make(app ? app->playerData : "");
    modules.player->Initialize();
  }
  return *modules.player;
}

// Only the id outlives the former player, and it is copied before that player is destroyed.
// References obtained earlier from Player() are invalid afterwards.
void App::ResetPlayer() {
  std::string id = Player().id;
  modules.player = Maker<::Player, std::string>::Make(app ? app->playerData : "");
  modules.player->id = id;
}

GameBehavior& App::GetBehavior() {
  if (!modules.behavior) modules.behavior = std::make_unique<GameBehavior>(game);
  return *modules.behavior;
}

MetaGameBehavior& App::Title() { return *GetBehavior().metaGameBehavior; }
GameplayBehavior& App::Gameplay() { return *GetBehavior().gameplayBehavior; }

GameEcon& App::GetGameEcon() {
  return modules.econ ? *modules.econ : SetGameEcon(Maker<GameEcon, WordGames::GameNames>::Make(game));
}

// Replaces an economy that is already there, so references to the former one must not be kept
// across this call.
GameEcon& App::SetGameEcon(std::unique_ptr<GameEcon> econ) {
  modules.econ = std::move(econ);
  return *modules.econ;
}

StorageManager& App::Storage() {
  if (!modules.storage) {
    const ApplicationConfig& config = Configuration().appConfig;
    modules.storage = std::make_unique<StorageManager>(config.resourcesDataPath + "/" + config.gamePathName);
  }
  return *modules.storage;
}

// An address on the command line counts before the title's own; without either the game brings its server along.
static std::string ServerURL(const std::string& own) {
  if (Options::current.server != Options::ownServer) return Options::current.server;
  return own.starts_with("http") ? own : LocalServer::OfTheGame().Url();
}

JsonApiRequester& App::ApiRequester() {
  if (!modules.apiRequester) {
    ApplicationConfig& config = Configuration().appConfig;
    // The chosen address is written back before the configuration is asked for its URLs, and it
    // stays there for later readers.
    config.productionServerURL = ServerURL(config.productionServerURL);
    modules.apiRequester = std::make_unique<JsonApiRequester>(config.GetServerURL(), config.GetAdminURL());
    modules.apiRequester->xUserAgent = config.gamePathName;
  }
  return *modules.apiRequester;
}

TrackerManager& App::Tracker() { return TrackerManager::Instance(); }
// Only makes the manager; its Init is called when the player comes back from a pause.
InAppPurchasesManager& App::Purchases() {
  if (!modules.purchases) modules.purchases = std::make_unique<InAppPurchasesManager>();
  return *modules.purchases;
}

AppConfigs& App::Configuration() {
  if (AppConfigs* configs = app ? app->object->Get<AppConfigs>() : nullptr) return *configs;
  static AppConfigs fresh;
  // A static is initialized once, so the error is logged once however often the configuration is
  // asked for. All callers then share the same fresh one, including changes made to it.
  [[maybe_unused]] static const bool told = (Log::Error("The application has no configuration"), true);
  return fresh;
}

DLCManager* App::DLC() { return app ? app->dlcManager.get() : nullptr; }

ThemesHandler* App::ThemesHandler() {
  return app && Configuration().gameConfig.themesEnabled ? app->themesHandler.get() : nullptr;
}

App* App::Current() { return app.get(); }

// Returns a copy of the pointers, so a loop over it stays valid even if components are added
// meanwhile.
std::vector<AppComponent*> App::Components() {
  std::vector<AppComponent*> all;
  if (app)
    for (auto& component : app->components) all.push_back(component.get());
  return all;
}

void App::ReportMissing(const std::type_info& type) {
  D::LogClientError(std::string("App :: Component ") + type.name() + " not found.");
}

// A second one, which a scene may bring along, goes at once.
void App::Created() {
  // The second one leaves before it subscribes to anything, so scene, pause and quit events are
  // handled once.
  if (app && app != this) {
    object->Destroy();
    return;
  }
  app = this;
  object->SetParent(nullptr);
  object->Survive();
  // These names must match the handlers in Describe.
  for (const char* name : {"OnServerResponded", "OnNetworkConnectivityResponse"})
    NotificationCenter::AddObserver(this, name);
  Scenes::loaded.Add(this, &App::OnSceneLoaded);
  Application::paused.Add(this, &App::OnApplicationPause);
  Application::quitting.Add(this, &App::OnApplicationQuit);
}

void App::Start() {
  Log::Info("startApp ");
  Player();
  PurchasesHandler::Instance();
  SubscriptionHandler::Instance();
  dlcManager = object->Add<DLCManager>();
  themesHandler = object->Add<::ThemesHandler>();
  CreateComponents();
  StartApp();
  // Until now a pause is ignored and quitting saves nothing, because the player and the components
  // may not be there yet.
  appStarted = true;
  SynchronizeWithServer();
}

void App::CreateComponents() {
  std::vector<AppComponent*> onMainThread;
  for (MakeComponent make : GameComponents()) {
    components.push_back(make(Configuration().appConfig.gameName, "NativeCallbacks"));
    AppComponent* component = components.back().get();
    // Other components start on a thread of their own, which is joined at once. They run off the
    // main thread, yet one after another, and the captured reference outlives its use.
    if (component->RunInMainThread())
      onMainThread.push_back(component);
    else
      std::thread([&] { Guard([&] { component->OnStartApp(); }); }).join();
  }
  InitializeOnMainThread(std::move(onMainThread));
}

// Spread over the first frames, so that none of them takes long.
Routine App::InitializeOnMainThread(std::vector<AppComponent*> waiting) {
  // The list is taken by value because the routine goes on after its caller has returned. Each
  // component is followed by three frames, so five of them take 15.
  for (AppComponent* component : waiting) {
    Guard([&] { component->InitializeOnMainThread(); });
    for (int frame = 0; frame < 3; frame++) co_await EndOfFrame{};
  }
}

void App::UpdateComponents() {
  // The flag changes before the components are called, so the first update goes to all of them as
  // the initial one and each later update as an ordinary one.
  bool first = !std::exchange(initialServerCallDone, true);
  for (AppComponent* component : Components())
    Guard([&] { first ? component->OnInitialServerUpdate() : component->OnServerUpdate(); });
}

// The first one is the scene in which the application itself was made.
void App::OnSceneLoaded() {
  // Start synchronizes for the first scene itself.
  if (std::exchange(isFirstSceneLoad, false)) return;
  Player().SaveState();
  SynchronizeWithServer();
  RecordLoadingTime();
}

void App::SynchronizeWithServer() {
  if (ServerHandler* server = ServerHandler::Instance()) server->RequestDataFlush(false, false);
}

// Who is back online may stay in this scene for long.
void App::OnNetworkConnectivityResponse() {
  const ServerHandler* server = ServerHandler::Instance();
  // An answer alone is no reason to ask again: the last exchange must have failed and the
  // connection must be back.
  if (server && server->HasFailed() && NetworkConnectivityPinger::Connected()) SynchronizeWithServer();
}

void App::StartSceneLoadingTimer() {
  if (app) app->sceneStartedLoading = Time::running;
}

void App::RecordLoadingTime() {
  // Zero means that no timer was started. From 12.0 to 14.5 seconds it records 2.5, and the reset
  // keeps the next scene from counting the same start again.
  if (sceneStartedLoading != 0 && sceneStartedLoading < Time::running)
    sceneLoadingTimes.push_back(static_cast<float>(Time::running - sceneStartedLoading));
  sceneStartedLoading = 0;
}

const std::vector<float>& App::GetLoadingTimes() {
  static const std::vector<float> none;
  return app ? app->sceneLoadingTimes : none;
}

void App::OnApplicationPause(bool pauseStatus) {
  if (!appStarted) return;
  if (pauseStatus) {
    // The date is set before the save, so that it is part of it. The components pause before the
    // store settles, so what they write then is included.
    Player().Properties().lastSeenDateString = DeviceClock::UtcNow().ToText("yyyy-MM-dd HH:mm:ss");
    Player().SaveState();
    PauseComponents(true);
    Store::Settle();  // no frame may ever follow
    if (ServerHandler* server = ServerHandler::Instance()) server->TellLast();
    return;
  }
  SynchronizeWithServer();
  PauseComponents(false);
  // A player counts as new only until the first return from a pause.
  Player().isNew = false;
  if (!Purchases().Initialized()) Purchases().Init(Configuration().appConfig.Key("googlePlayKey").value_or(""));
}

void App::PauseComponents(bool pauseStatus) {
  for (AppComponent* component : Components()) Guard([&] { component->OnApplicationPause(pauseStatus); });
}

void App::OnApplicationQuit() {
  // The session is tracked even if the application ends before it has fully started.
  TrackingComponent::TrackSession(true, quitByButton);
  if (!appStarted) return;
  Player().SaveState();
  Store::Settle();
}

void App::Quit() {
  quitByButton = true;
  Application::Quit();
}

void App::Describe(Members<App>& m) {
  m.field("playerData", &App::playerData)
      .handler("OnServerResponded", &App::OnServerResponded)
      .handler("OnNetworkConnectivityResponse", &App::OnNetworkConnectivityResponse);
}

REGISTER(App, Component);
