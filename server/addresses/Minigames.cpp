#include "server/GameServer.h"

namespace {
const Address knobs(
    "GET /api/mini/knobs",
    [](Call& call) -> Answer {
      Json data = Json::Object({{"knobs", call.server.settings.Minigames()}});
      return Json::Object({{"success", true}, {"data", data}});
    },
    Address::For::Anyone);  // a link may lead into a minigame before there is a session
}  // namespace
