#pragma once

#include <string>

// A club.
struct Guild {
  int serverId = 0;
};

// One member as the leagues know them.
struct Profile {
  std::string name = "Player";  // until somebody chooses one
  int avatarId = -1;
  int goldenCurrency = 0;
};

// Clubs and their leagues.
class LeaguesManager {
 public:
  static Profile* MyProfile() { return nullptr; }
  static const Guild* MyGuild() { return nullptr; }
};
