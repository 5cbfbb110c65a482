#pragma once

#include <map>
#include <optional>

#include "engine/objects/Callback.h"
#include "social/leagues/Guild.h"

// How the last season ended for the player's club, until its prize has been collected.
struct SeasonResult {
  int reward = 0;  // coins, or what the title pays in
  int rank = 0, tier = GuildTier::last;
  Decimal multiplier = 1;
  bool promoted = false, demoted = false;
  std::vector<Guild> ranking;  // how all clubs of the race ended
  std::vector<Profile> best;   // of the own club
};

// What the leagues show, kept in step with the game server: it has always said so last. Each club is held once, and
// lists keep the server's order.
class LeaguesDataController : public Tracked {
 public:
  using Guilds = std::vector<const Guild*>;

  // Who the player is may have changed; `force` where that is sure.
  static void UpdateMyProfileInfo(bool force);
  void OnAccountConnected();
  void ChangeProfile(const std::string& name, int avatarId);

  const Profile& MyProfile() const { return myProfile; }
  const Guild* MyGuild() const { return myProfile.guildServerId > 0 ? GetGuild(myProfile.guildServerId) : nullptr; }
  const Guild* GetGuild(int id) const;
  const Profile* GetGuildMember(int id) const;  // of any club that was looked at
  bool IsMaster() const { return MyGuild() && myProfile.guildMaster; }
  bool IsOfficer() const { return MyGuild() && myProfile.officer; }

  Guilds GuildsInMyTier() const { return Known(rankedGuilds); }  // the leading club first
  Guilds GuildsInSearchedTier() const { return Known(rankedGuildsInTier); }
  Guilds GuildsToJoin() const { return Known(eligibleGuilds); }
  Guilds GuildsInvited() const { return Known(myGuildInvites); }
  Guilds GetKnownGuildsByName(const std::string& query) const;  // those whose name begins like that

  void UpdateEligibleGuildsToJoin();
  void UpdateMyGuildInvites();
  void GetGuildsInMyTier();
  void RequestGuildsByTier(int tier);
  void GetGuildsByName(const std::string& query);  // of two letters and more
  void GetGuildAndMembers(int id);
  void GetGuildChat();
  void GetGuildLog();

  // Each tells whether the server has agreed. Coins are spent only then.
  void PurchaseGuild(const GuildCharter& club, Callback<bool> done);
  void UpdateMyGuildInfo(const GuildCharter& club, Callback<bool> done);
  void JoinGuild(int id, Callback<bool> done);  // or asks to be let in
  void RespondToClubInvite(int id, bool accepted);
  void RemoveGuildMember(int id, Callback<bool> done);  // also the player
  void PromoteMember(int id, bool coLeader, Callback<bool> done);
  void AnswerGuildRequest(int id, bool accepted);
  void SendChatMessage(const std::string& message, const std::string& name, Callback<bool> done);  // once by each name
  void ContributeCoins(const Decimal& coins, Callback<bool> done);
  void ContributeMultiplier(int option, const Decimal& step, const Decimal& cost, Callback<bool> done);

  void DataFilter(const Json& reply);  // sees each reply first
  void Forget();                       // the player is somebody else now
  void OnStarsChanged(int stars) { myProfile.goldenCurrency = stars; }

  // Golden pears count for the club. They are kept until the server has them.
  void AddPoints(int points);
  void SendPoints();

  static std::optional<SeasonResult> ResultToShow();
  static int CollectSeasonReward();  // gives how much it was
  static int LastTier();             // in which that season was

  // For the day's first pears: coins that wait for a member, or -1, the invitation of who has no club.
  static int DailyRewardAmount();
  static int CollectDailyReward();
  static inline bool seasonInvites = false;  // by a reward of -1 the server asks the player in

 private:
  Guilds Known(const std::vector<int>& ids) const;
  void Take(const Json& guilds, std::vector<int>& list);
  Guild& Merge(const Json& guild);
  void NoticeChanges(int clubBefore);
  void TakeSeasonResult(const Json& reply);
  void TakeDailyReward(const Json& reply);
  void SettleSent();
  Guild* Mine();

  Profile myProfile;
  std::map<int, Guild> knownGuilds;
  std::vector<int> rankedGuilds, rankedGuildsInTier, eligibleGuilds, myGuildInvites;
  bool sending = false, asksToLeave = false;
};
