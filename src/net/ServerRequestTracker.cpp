#include "net/ServerRequestTracker.h"

#include <set>

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "device/AdjustPlugin.h"
#include "device/DeviceIdPlugin.h"
#include "engine/app/Application.h"
#include "engine/storage/Store.h"
#include "engine/values/Strings.h"
#include "player/StorageManager.h"

namespace {
constexpr const char* requestEventsKey = "request_events_key";
constexpr size_t eventsPerRequest = 5;

// A copy in which nothing tells who the player is or could sign in as them.
Json Blanked(const Json& value) {
  static const std::set<std::string, std::less<>> secrets = {
      "email",         "code",      "access_token",       "fb_access_token",
      "apple_user_id", "link_code", "notification_token", "force_valid"};
  if (value.IsArray()) {
    Json copy = Json::Array();
    for (const Json& item : value.Items()) copy.Add(Blanked(item));
    return copy;
  }
  if (!value.IsObject()) return value;
  Json copy = Json::Object();
  for (auto& [key, member] : value.Members()) copy.Set(key, secrets.contains(key) ? Json("") : Blanked(member));
  return copy;
}

// Of a query each key's first value counts.
Json Parameters(const std::string& query) {
  Json parameters = Json::Object();
  for (const std::string& part : Strings::Split(query, "&")) {
    size_t equals = part.find('=');
    if (equals != 0 && equals != part.npos && !parameters.Has(part.substr(0, equals)))
      parameters.Set(part.substr(0, equals), part.substr(equals + 1));
  }
  return parameters;
}
}  // namespace

void ServerRequestTracker::Start() {
  JsonApiRequester& requester = App::ApiRequester();
  const std::string& own = App::Configuration().appConfig.loggerURL;
  logger = std::make_unique<JsonApiRequester>(own.empty() ? requester.ServerURL() + "/requests" : own, "", false);
  Json saved;
  if (Json::Parse(Store::GetText(requestEventsKey, "[]"), saved)) events = saved.Items();
  requester.responseTracker.Add(this, &ServerRequestTracker::TrackResponse);
  NotificationCenter::AddObserver(this, "OnServerResponded");
  Application::paused.Add(this, &ServerRequestTracker::OnApplicationPause);
}

// The server decides once a run whether it wants reports.
void ServerRequestTracker::OnServerResponded() {
  NotificationCenter::RemoveObserver(this, "OnServerResponded");
  JsonDictionary knobs = App::Storage().GetKnobs().GetGameplayKnobs();
  if (knobs.Contains("http_tracker")) trackerEnabled = knobs.GetBool("http_tracker");
}

void ServerRequestTracker::TrackResponse(const JsonRequestStats& stats, const Json& reply) {
  size_t question = stats.url.find('?');
  bool hasBody = stats.method == "POST" || stats.method == "PUT";
  Json parameters = hasBody                         ? stats.parameters
                    : question == std::string::npos ? Json::Object()
                                                    : Parameters(stats.url.substr(question + 1));
  Add(Json::Object({{"method", stats.method},
                    {"url", hasBody ? stats.url : stats.url.substr(0, question)},
                    {"jsonParams", Blanked(parameters).Write()},
                    {"duration_ms", std::lrint(stats.duration)},
                    {"responseCode", stats.responseCode},
                    {"success", reply["success"].AsBool()}}));
  if (reply.Has("error_message"))
    NotificationCenter::PostNotification(nullptr, "UpdateDynamicLog", {{"e", reply["error_message"].AsText()}});
}

void ServerRequestTracker::Add(Json event) {
  if (!trackerEnabled) return;
  events.push_back(std::move(event));
  if (events.size() <= eventsPerRequest) return;
  Json batch = Json::Array();
  for (size_t i = 0; i < eventsPerRequest; i++) {
    const Json& each = events[i];
    batch.Add(Json::Object({{"method", each["method"]},
                            {"url", each["url"]},
                            {"params", each["jsonParams"]},
                            {"duration_ms", each["duration_ms"]},
                            {"response_code", each["responseCode"]},
                            {"success", each["success"]},
                            {"device_id", DeviceIdPlugin::GetDeviceId()}}));
  }
  events.erase(events.begin(), events.begin() + eventsPerRequest);
  logger->DoPost("", Json::Object({{"game", App::Configuration().appConfig.gamePathName}, {"events", batch}}));
}

void ServerRequestTracker::OnApplicationPause(bool paused) {
  if (!paused) return TrackAttribution();
  if (events.empty())
    Store::Delete(requestEventsKey);
  else
    Store::SetText(requestEventsKey, Json::Array(events).Write());
  Store::Flush();  // no frame may ever follow
}

// Where the player has come from is told like a request, once.
void ServerRequestTracker::TrackAttribution() {
  AdjustPlugin::Attribution from = AdjustPlugin::attribution;
  if (from.network.empty()) return;
  AdjustPlugin::attribution.network.clear();
  Json parameters = Json::Object({{"campaign", from.campaign},
                                  {"adgroup", from.adgroup},
                                  {"network", from.network},
                                  {"trackerName", from.trackerName},
                                  {"trackerToken", from.trackerToken}});
  Add(Json::Object({{"method", from.network},
                    {"url", from.campaign},
                    {"jsonParams", parameters.Write()},
                    {"duration_ms", 1},
                    {"responseCode", 200},
                    {"success", false}}));
}

void ServerRequestTracker::Describe(Members<ServerRequestTracker>& m) {
  m.handler("OnServerResponded", &ServerRequestTracker::OnServerResponded);
}

REGISTER(ServerRequestTracker, Component);
