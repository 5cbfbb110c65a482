#pragma once

#include <string>

#include "engine/values/Decimal.h"

struct SeasonResult;

// What analytics hear of the clubs, and what the player has done for theirs.
class LeaguesTracker {
 public:
  static void TrackGuildJoined(bool createdGuild);
  static void TrackGuildLeft(int guildId, bool wasKicked);
  static void AddDirectCreditContribution(const Decimal& coins, const std::string& source);
  static void AddLeaguePointsContributionFromWinnings(int points);
  static void AddToChatMessageCount();
  static void CheckDailyRollover();  // once a day it is told what the day has brought
  static void TrackSeasonRollover(const SeasonResult& result);

  static void NameChanged();
  static void AvatarChanged();
};
