#pragma once

// A club.
struct Guild {
  int serverId = 0;
};

// One member as the leagues know them.
struct Profile {
  int goldenCurrency = 0;
};

// Clubs and their leagues.
class LeaguesManager {
 public:
  static Profile* MyProfile() { return nullptr; }
  static const Guild* MyGuild() { return nullptr; }
};
