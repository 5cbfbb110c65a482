#pragma once

#include <string>

#include "core/singletons/MonoSingleton.h"
#include "engine/values/Json.h"

// A club.
struct Guild {
  int serverId = 0;
  std::string name;
  int avatarId = 0;  // of its emblem
};

// One member as the leagues know them.
struct Profile {
  std::string name = "Player";  // until somebody chooses one
  int avatarId = -1;
  int goldenCurrency = 0;
};

// Clubs and their leagues. Asks the game server once in each run who the player is there, and posts
// "OnMyProfileUpdate".
class LeaguesManager : public MonoSingleton<LeaguesManager> {
 public:
  static bool IsAvailable();  // the player has come far enough
  static bool IsAvailableAndInGuild() { return IsAvailable() && MyGuild(); }
  static bool InitialResponseSuccess() { return Instance() && Instance()->answered; }

  // None while the server has not answered.
  static Profile* MyProfile();
  static const Guild* MyGuild();

  static void Describe(Members<LeaguesManager>& m);

 protected:
  void InitMonoSingleton() override;

 private:
  void OnServerResponded();
  void OnServerImportResponded() { RequestInitialData(); }  // the player is somebody else now
  void RequestInitialData();
  void OnInitialData(const Json& reply);

  bool asking = false, answered = false;
  Profile myProfile;
  Guild myGuild;
};
