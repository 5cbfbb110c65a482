/*
 * Lists the games named in the server's settings, except the one whose title the call carries.
 */
#include "server/GameServer.h"

namespace {
const Address games(
    "GET /api/network_games",
    [](Call& call) -> Answer {
      std::vector<Json> others;  // none advertises itself
      for (const Json& game : call.server.settings["games"].Items())
        if (game["name"].AsText() != call.title) others.push_back(game);
      return Json::Object({{"success", true}, {"network_games", Json::Array(others)}});
    },
    Address::For::Anyone);
}  // namespace
