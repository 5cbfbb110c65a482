#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/values/DateTime.h"
#include "social/leagues/LeaguesDataController.h"
#include "social/leagues/LeaguesServerController.h"

// Clubs and their leagues. Asks the game server once in each run who the player is there, and anew when a season has
// ended or somebody looks. "OnMyProfileUpdate", "OnMyGuildUpdate" and "OnGuildListUpdate" tell what has come.
class LeaguesManager : public MonoSingleton<LeaguesManager> {
 public:
  static bool IsAvailable();  // the player has come far enough
  static bool IsAvailableAndInGuild() { return IsAvailable() && MyGuild(); }
  static bool InitialResponseSuccess() { return Instance() && Instance()->answered; }

  static const Profile& MyProfile();  // with no club and no name while the server has not answered
  static const Guild* MyGuild() { return InitialResponseSuccess() ? Instance()->data.MyGuild() : nullptr; }

  void RequestInitialData();
  const DateTime& SeasonEnd() const { return seasonEnd; }  // in UTC
  void HandleError(const Json& reply);

  LeaguesDataController data;
  LeaguesServerController server;

  static void Describe(Members<LeaguesManager>& m);

 protected:
  void InitMonoSingleton() override;

 private:
  void OnServerResponded();
  void OnServerImportResponded();
  void OnSceneLoaded();
  void OnPearAwarded(int pears);
  void OnInitialData(const Json& reply);

  bool asking = false, answered = false;
  DateTime seasonEnd;
  double lastContributed = -1000;  // running time
};
