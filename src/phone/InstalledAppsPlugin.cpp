/*
 * Fills the list of games twice: first from the text saved by an earlier run, then from the
 * server's reply once Fetch has asked for it. Both ways go through ReadGames, which rebuilds the
 * games and asks the device about each package. A good reply is also saved, so the next run has a
 * list before it asks.
 */
#include "phone/InstalledAppsPlugin.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "engine/storage/Store.h"
#include "engine/values/Strings.h"
#include "net/JsonApiRequester.h"
#include "net/NetworkConnectivityPinger.h"
#include "player/PrefsSerializationManager.h"

static constexpr const char* savedKey = "InstallApp_SavedGameNetwork";

void InstalledAppsPlugin::AwakeLogic() {
  Json saved;
  if (Json::Parse(Store::GetText(savedKey, "[]"), saved)) ReadGames(saved);
}

void InstalledAppsPlugin::ReadGames(const Json& list) {
  promos = list;
  games.clear();
  for (const Json& game : list.Items()) {
    std::string package(Strings::Trim(game["package_name"].AsText()));
    // A game without a package name is left out here but stays in promos, so the two lists can
    // differ in length.
    if (!package.empty()) games.push_back({game["name"].AsText(), package, game["asset"].AsText()});
  }
  UpdateInstalledApps();
}

void InstalledAppsPlugin::UpdateInstalledApps() {
  for (GameApp& game : games) game.isInstalled = IsInstalled(game.packageName);
}

void InstalledAppsPlugin::Fetch() {
  if (fetched || fetching || !NetworkConnectivityPinger::Connected()) return;
  fetching = true;
  App::ApiRequester().DoGet("/api/network_games", {this, &InstalledAppsPlugin::OnReply});
}

void InstalledAppsPlugin::OnReply(const Json& reply) {
  fetching = false;
  const Json& list = reply["network_games"];
  // A refused or malformed reply keeps the old list and leaves fetched false, so a later Fetch
  // asks again.
  if (!reply["success"].AsBool() || !list.IsArray()) return;
  fetched = true;
  ReadGames(list);
  Store::SetText(savedKey, list.Write());
  PrefsSerializationManager::SavePrefs();
  NotificationCenter::PostNotification(this, "OnInstalledAppsResponded", {{"response", reply}});
}

void InstalledAppsPlugin::OpenApp(const std::string& package, const std::string& referrer) {
  Device::OpenApp(package, referrer, App::Configuration().appConfig.GetServerURL());
}

REGISTER(InstalledAppsPlugin, Component);
