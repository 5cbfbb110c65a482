#include "server/GameServer.h"

namespace {
const Address games(
    "GET /api/network_games",
    [](Call& call) -> Answer {
      Json others = call.server.settings["games"];
      return Json::Object({{"success", true}, {"network_games", others.IsArray() ? others : Json::Array()}});
    },
    Address::For::Anyone);
}  // namespace
