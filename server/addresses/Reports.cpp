#include "server/Address.h"

// Takes in what games report of themselves. Nobody here evaluates it, so it is only checked.
namespace {
Address::Function Take(bool (*isReport)(const Json& body)) {
  return [isReport](Call& call) -> Answer {
    if (!isReport(call.body)) throw Refusal(400, "this is no report");
    return Json::Object({{"success", true}});
  };
}

const Address requests("POST /requests",
                       Take([](const Json& body) { return body["game"].IsText() && body["events"].IsArray(); }),
                       Address::For::Anyone);
const Address errors("POST /api/errors", Take([](const Json& body) { return body["errorLog"].IsArray(); }),
                     Address::For::Anyone);
const Address currencies("POST /api/events", Take([](const Json& body) { return body["data"].IsObject(); }),
                         Address::For::Anyone);
const Address levels("PUT /levels", Take([](const Json& body) { return body["event_data"].IsObject(); }),
                     Address::For::Anyone);
}  // namespace
