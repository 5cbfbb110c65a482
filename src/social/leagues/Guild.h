#pragma once

#include <string>
#include <vector>

#include "core/records/EncodableModel.h"
#include "engine/values/DateTime.h"
#include "engine/values/Decimal.h"

// One member as the leagues know them.
struct Profile : EncodableModel<Profile> {
  int guildMemberId = -1;       // not the player's id: a membership belongs to the progress
  std::string name = "Player";  // until somebody chooses one
  int level = 1;
  int lifetimeLeaguePoints = 0, lastSeasonLeaguePoints = 0;
  int lastSeasonRankInClub = -1;  // none
  int avatarId = -1;
  std::string facebookId;    // of a social network
  bool useFacebook = false;  // its picture stands for the avatar
  int guildServerId = -1;    // none
  int leaguePoints = 0;      // this season's
  bool guildMaster = false, officer = false, isMemberActive = false;
  bool hasSubscriptionActive = false;  // a golden ticket
  int contributedAt = 0;               // seconds since 1970
  std::string leagueCoins;             // given to the club
  std::string coinsOwed;               // in all, for what was bought for clubs on this device
  int pendingGuildRequestId = 0;       // the club that is to let them in
  int goldenCurrency = 0;
  std::string wordIQ;

  bool HasName() const { return name != Profile().name; }
  std::string SocialPicture() const { return useFacebook ? facebookId : ""; }
  Decimal GetLeagueCoins() const;
  DateTime GetContributedAt() const;  // in UTC
  float WordIQ() const;

  static void Describe(Members<Profile>& m);
};

// What a club's leader decides.
struct GuildCharter {
  std::string name, motto;
  int avatarId = 0;
  bool inviteRequired = false;
  int requiredPears = 0;

  bool operator==(const GuildCharter&) const = default;
};

struct GuildLevel {
  int maximumMembers = 0;
  int requiredCoinSupport = 0;  // above the level before
};

// A club.
struct Guild : EncodableModel<Guild> {
  int serverId = 0;
  std::string name, motto;
  int avatarId = 0;  // of its emblem
  int tier = 15;     // 1 is the best
  int rank = 0;      // among those of its tier
  int maximumMembers = 0, memberCount = 0;
  bool inviteRequired = false;
  int requiredPears = 0;
  int leaguePoints = 0;
  Decimal leaguePointsMultiplier = 1;
  std::string leagueContributedCoins;  // in all, over all levels
  int guildLevel = 1;

  std::vector<Profile> members;          // the best first; none while nobody has asked for them
  std::vector<Profile> pendingRequests;  // who wants to join
  std::vector<std::string> chat, log;
  std::vector<int> speakers;  // of the chat's lines, as anybody may take any name; 0 where nobody has told

  int LeaguePointsFinal() const;
  Decimal GetLeagueContributedCoins() const;
  bool IsFull() const { return memberCount >= maximumMembers; }
  int GetRankInGuildById(int membershipId) const;  // from 1; 0 for who is no member

  // Coins given since the present level was reached, and what the next one takes; 0 at the last one.
  Decimal ProgressThisLevel() const;
  int CoinsForNextLevel() const;
  GuildCharter Charter() const { return {name, motto, avatarId, inviteRequired, requiredPears}; }

  static void Describe(Members<Guild>& m);
};

// A league: Silver II is tier 8.
struct GuildTier {
  static constexpr int best = 1, last = 15;
  static constexpr int rising = 2, staying = 11;  // the last places that do

  static int Turned(int tier, int by);  // beyond the best one comes the last one
  static std::string GetLocalizedTier(int tier);
  static std::string EnglishName(int tier);  // by which the server knows it
  static std::string TrackedName(int tier);  // Gold_II, or None
  static std::string Numeral(int tier);
  static std::string Medal(int tier);  // a picture without the numeral
};
