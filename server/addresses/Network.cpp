#include "server/Address.h"

namespace {
// A page like that of any web site, by which the game tells whether it is online.
const Address home(
    "GET /", [](Call&) { return Answer("This is Quillora's game server.\n", "text/plain"); }, Address::For::Anyone);

// Takes in what games report of their requests. Nobody here evaluates it, so it is only checked.
const Address reports(
    "POST /requests",
    [](Call& call) -> Answer {
      if (!call.body["game"].IsText() || !call.body["events"].IsArray()) throw Refusal(400, "this is no report");
      return Json::Object({{"success", true}});
    },
    Address::For::Anyone);
}  // namespace
