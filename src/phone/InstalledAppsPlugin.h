#pragma once

#include "device/Device.h"
#include "engine/values/Json.h"
#include "net/DefaultHandler.h"

// The studio's other games, as the game server lists them, and which of them the device has. The last list is kept for
// runs without a connection.
class InstalledAppsPlugin : public DefaultHandler<InstalledAppsPlugin> {
 public:
  struct GameApp {
    std::string uniqueName;   // as players know it
    std::string packageName;  // as the device knows it
    std::string assetName;    // of its icon
    bool isInstalled = false;
  };

  void Fetch();  // unless that is done or there is no connection; asked again, it tries again
  bool Fetched() const { return fetched; }
  const std::vector<GameApp>& PackagesToCheck() const { return games; }
  void UpdateInstalledApps();
  static bool IsInstalled(const std::string& package) { return Device::HasApp(package); }
  static void OpenApp(const std::string& package, const std::string& referrer);

  const Json& NetworkPromos() const { return promos; }  // the list as it came, with all that it says of a game

 private:
  void AwakeLogic() override;
  void ReadGames(const Json& list);
  void OnReply(const Json& reply);

  std::vector<GameApp> games;
  Json promos;
  bool fetching = false, fetched = false;
};
