#pragma once

#include <optional>

#include "engine/objects/Callback.h"
#include "social/leagues/Guild.h"

// How the last season ended for the player's club, until its prize has been collected.
struct SeasonResult {
  int reward = 0;  // coins
  int rank = 0, tier = GuildTier::last;
  bool promoted = false, demoted = false;
};

// What the leagues show, kept in step with the game server: it has always said so last. Lists keep the server's order.
class LeaguesDataController : public Tracked {
 public:
  // Who the player is may have changed; `force` where that is sure.
  static void UpdateMyProfileInfo(bool force);

  const Profile& MyProfile() const { return myProfile; }
  const Guild* MyGuild() const { return myGuild.serverId > 0 ? &myGuild : nullptr; }
  const Guild* GetGuild(int id) const;
  const std::vector<Guild>& GuildsInMyTier() const { return rankedGuilds; }
  const std::vector<Guild>& GuildsToJoin() const { return eligibleGuilds; }

  void UpdateEligibleGuildsToJoin();
  void GetGuildsInMyTier();
  void GetGuildAndMembers(int id);
  void JoinGuild(int id, Callback<bool> done);
  void LeaveGuild(Callback<bool> done);

  void DataFilter(const Json& reply);  // sees each reply first
  void Forget();                       // the player is somebody else now
  void OnStarsChanged(int stars) { myProfile.goldenCurrency = stars; }

  // Golden pears count for the club. They are kept until the server has them.
  void AddPoints(int points);
  void SendPoints();

  static std::optional<SeasonResult> ResultToShow();
  static int CollectSeasonReward();  // gives how much it was

 private:
  void TakeSeasonResult(const Json& rewards);
  void SettleSent();

  Profile myProfile;
  Guild myGuild;
  Guild shownGuild;  // the one looked at last
  std::vector<Guild> rankedGuilds, eligibleGuilds;
  bool sending = false;
};
