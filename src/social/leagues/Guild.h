#pragma once

#include <string>
#include <vector>

#include "engine/values/Decimal.h"
#include "player/EncodableModel.h"

// One member as the leagues know them.
struct Profile : EncodableModel<Profile> {
  int guildMemberId = -1;       // not the player's id: a membership belongs to the progress
  std::string name = "Player";  // until somebody chooses one
  int level = 1;
  int lifetimeLeaguePoints = 0;
  int avatarId = -1;
  int guildServerId = -1;  // none
  int leaguePoints = 0;    // this season's
  bool guildMaster = false, officer = false, isMemberActive = false;
  int goldenCurrency = 0;

  static void Describe(Members<Profile>& m);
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
  std::vector<Profile> members;  // the best first; none while nobody has asked for them

  int LeaguePointsFinal() const;
  bool IsFull() const { return memberCount >= maximumMembers; }
  int GetRankInGuildById(int membershipId) const;  // from 1; 0 for who is no member

  static void Describe(Members<Guild>& m);
};

// A league: Silver II is tier 8.
struct GuildTier {
  static constexpr int best = 1, last = 15;
  static constexpr int rising = 2, staying = 11;  // the last places that do

  static std::string GetLocalizedTier(int tier);
  static std::string EnglishName(int tier);  // by which the server knows it
  static std::string Numeral(int tier);
  static std::string Medal(int tier);  // a picture without the numeral
};
