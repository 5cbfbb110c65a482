#include "server/GameServer.h"

namespace {
const Address events(
    "GET /api/game_events",
    [](Call& call) -> Answer {
      Json running = call.server.settings["events"];
      return Json::Object(
          {{"success", true}, {"game_events", running.IsArray() ? running : Json::Array()}, {"srv_time", call.time}});
    },
    Address::For::Anyone);
}  // namespace
