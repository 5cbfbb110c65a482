#include "minigames/shell/MinigamesKnobsManager.h"

#include "core/app/App.h"
#include "economy/Knob.h"
#include "engine/storage/Store.h"
#include "player/Player.h"

namespace {
constexpr const char* lastReply = "mg_knbs";
}

Json MinigamesKnobsManager::GetKnobs() {
  RequestEconData();
  Json reply;
  Json::Parse(Store::GetText(lastReply), reply);
  return reply["data"]["knobs"];
}

void MinigamesKnobsManager::RequestEconData() {
  if (requestingEconData) return;
  requestingEconData = &App::ApiRequester();
  App::ApiRequester().DoGet("/api/mini/knobs", &MinigamesKnobsManager::OnEconDataRequestComplete,
                            {.parameters = Json::Object({{"p", "a"}, {"bucket", App::Player().playerBucket}})});
}

void MinigamesKnobsManager::OnEconDataRequestComplete(const Json& reply) {
  requestingEconData = nullptr;
  bool success = false;
  if (!KnobValue::Parse(reply["success"], success) || !success) return;
  Store::SetText(lastReply, reply.Write());
  OnKnobsRecieved(reply["data"]["knobs"]);
}
