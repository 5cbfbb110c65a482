/*
 * Lists the events of the game and takes a player's report on one of them, both through a Calendar
 * made for the call.
 */
#include "server/events/Calendar.h"

namespace {
Answer List(Call& call) {
  Calendar calendar(call);
  Json entries = calendar.Entries();  // which may begin some
  return Json::Object({{"success", true},
                       {"game_events", entries},
                       {"next", calendar.UntilNext()},
                       {"srv_time", static_cast<int64_t>(call.time)}});
}

Answer Report(Call& call) {
  Json report = Json::Object();
  // These four accompany the request and are no part of the report. The limit below applies to
  // what remains, as written out.
  for (auto& [key, value] : call.body.Members())
    if (key != "p" && key != "v" && key != "client_version" && key != "user_id") report.Set(key, value);
  if (report.Write().size() > 10'000) throw Refusal(400, "that is more than a game has to report");
  Json reply = Json::Object({{"success", true}, {"srv_time", static_cast<int64_t>(call.time)}});
  Json entry = Calendar(call).Report(call.parts[0], report);
  // The entry's members stand beside "success", not under a key of their own.
  for (auto& [key, value] : entry.Members()) reply.Set(key, value);
  return reply;
}

const Address list("GET /api/game_events", List, Address::For::Anyone);
const Address report("PUT /api/game_events/{}", Report);
}  // namespace
