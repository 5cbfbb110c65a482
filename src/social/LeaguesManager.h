#pragma once

// A club.
struct Guild {
  int serverId = 0;
};

// Clubs and their leagues.
class LeaguesManager {
 public:
  static const Guild* MyGuild() { return nullptr; }
};
