#pragma once

// What the leagues show, kept in step with the game server.
class LeaguesDataController {
 public:
  static void UpdateMyProfileInfo(bool /*atOnce*/) {}
};
