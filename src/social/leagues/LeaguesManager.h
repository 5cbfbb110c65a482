#pragma once

#include "core/NotificationCenter.h"
#include "core/singletons/MonoSingleton.h"
#include "engine/values/DateTime.h"
#include "social/leagues/LeaguesDataController.h"
#include "social/leagues/LeaguesServerController.h"

// Clubs and their leagues. Asks the game server who the player is there, again every while, and anew when a season has
// ended. "OnMyProfileUpdate", "OnMyGuildUpdate" and others tell what has come; at "OnLeaguesRefresh" whoever shows
// something else asks for it again.
class LeaguesManager : public MonoSingleton<LeaguesManager> {
 public:
  enum class GuildStateChange {
    none,
    joinGuild,
    createGuild,
    leaveGuild,
    removed,
    becameMaster,
    becameOfficer,
    nowPendingInvite
  };

  static bool IsAvailable();  // the player has come far enough
  static bool IsAvailableAndInGuild() { return IsAvailable() && MyGuild(); }
  static bool InitialResponseSuccess() { return Instance() && Instance()->answered; }

  static const Profile& MyProfile();  // with no club and no name while the server has not answered
  static const Guild* MyGuild() { return InitialResponseSuccess() ? Instance()->data.MyGuild() : nullptr; }

  void RequestInitialData();
  void ResetRefreshTime();                                 // asks for everything at once
  const DateTime& SeasonEnd() const { return seasonEnd; }  // in UTC
  void HandleError(const std::string& path, const Json& reply);

  // Something has become of the player's membership. The leagues tell it, if need be when they are open next.
  void OnGuildStatusChanged(GuildStateChange change, int clubBefore);
  GuildStateChange TakeStatusToShow() { return std::exchange(statusToShow, GuildStateChange::none); }

  bool isInSeasonRollover = false;  // the server works out a week's prizes

  LeaguesDataController data;
  LeaguesServerController server;

  static void Describe(Members<LeaguesManager>& m);

 protected:
  void InitMonoSingleton() override;

 private:
  void Start() override { Poll(); }
  Routine Poll();
  void FullUpdate();
  void UpdateClubs();
  void OnServerResponded();
  void OnServerImportResponded();
  void OnFacebookPluginUpdate(const Notification& news);
  void OnSceneLoaded();
  void OnPearAwarded(int pears);
  void OnInitialData(const Json& reply);

  bool asking = false, answered = false;
  DateTime seasonEnd;
  GuildStateChange statusToShow = GuildStateChange::none;
  double lastContributed = -1000;  // running time, as the next two
  double nextRefresh = 0, nextSlowRefresh = 0;
  float refreshInterval = 20, slowRefreshInterval = 40;
};
