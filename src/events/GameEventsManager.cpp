#include "events/GameEventsManager.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/scenes/SceneDictator.h"
#include "core/time/AsyncExecution.h"
#include "core/time/DateTimeCheat.h"
#include "core/titles/GameBehavior.h"
#include "device/DeviceIdPlugin.h"
#include "engine/app/Application.h"
#include "engine/storage/Stored.h"
#include "engine/time/DeviceClock.h"
#include "engine/time/Time.h"
#include "events/WordGameEventsController.h"
#include "net/JsonApiRequester.h"
#include "player/Player.h"

namespace {
constexpr const char* path = "/api/game_events";
constexpr const char* cacheKey = "GameEventsDataV2";
constexpr const char* stampKey = "GameEventsTimeCheat";  // when the copy was written
constexpr const char* reportsKey = "GameEventsReports";  // what the server has not confirmed, by the event's id
constexpr double fewestSeconds = 20;                     // between two requests

// So far was the device's clock ahead of the server's. Until that answers, a day of an event must not end too early.
constexpr Stored<int> secondsAhead{"GameEventsClockAhead"};

double lastRequest = -fewestSeconds;  // in running time, over all instances
TimeSpan serverOffset;                // from the device's clock to the server's

Json Reports() {
  Json reports;
  Json::Parse(Store::GetText(reportsKey), reports);
  return reports.IsObject() ? reports : Json::Object();
}
void SetReport(const std::string& id, const Json& data) {
  Json left = Json::Object(), before = Reports();
  for (auto& [key, value] : before.Members())
    if (key != id) left.Set(key, value);
  if (!data.IsNull()) left.Set(id, data);
  left.Count() == 0 ? Store::Delete(reportsKey) : Store::SetText(reportsKey, left.Write());
}

// Without what developers have added to the clock: an event ends when it ends, however far they move on.
DateTime RealServerTime() { return DeviceClock::UtcNow() + serverOffset; }
}  // namespace

DateTime GameEventsManager::ServerTime() { return DateTimeCheat::UtcNow() + serverOffset; }

void GameEventsManager::InitMonoSingleton() {
  serverOffset = TimeSpan::FromSeconds(-secondsAhead);
  SceneDictator::Instance()->onSceneLoaded.Add(this, &GameEventsManager::OnSceneLoaded);
  Application::paused.Add(this, &GameEventsManager::OnPause);
  AsyncExecution::Instance()->Async({this, &GameEventsManager::Init}, 2.4f);
}

// A clock set back would make yesterday's events run again. As it may only have been ahead once, the next run counts
// from now on.
void GameEventsManager::Init() {
  initialized = true;
  DateTime stamp;
  cheating = DateTime::Parse(Store::GetText(stampKey), stamp) && stamp > DateTimeCheat::UtcNow();
  if (cheating) {
    secondsAhead = 0;
    Store::SetText(stampKey, DateTimeCheat::UtcNow().ToText());
    return Log::Info("The clock was set back, so there are no live events in this run");
  }
  Json cache;
  Json::Parse(Store::GetText(cacheKey), cache);
  for (const Json& each : cache.Items())
    if (auto event = GameEventV2::Deserialize(each)) eventList.push_back(std::make_shared<GameEventV2>(*event));
  if (!eventList.empty()) NotificationCenter::PostNotification(this, "OnGameEventDataReceived");
  StoreData();
  CheckAndRequestServerEvents();
}

void GameEventsManager::OnSceneLoaded(SceneType type) {
  if (type == SceneType::Lobby || type == SceneType::Game) CheckAndRequestServerEvents();
}

void GameEventsManager::OnPause(bool paused) {
  if (paused || !IsAvailable()) return;
  StoreData();
  CheckAndRequestServerEvents();
}

Json GameEventsManager::Identity() const {
  return Json::Object({{"p", "a"},
                       {"v", "8"},
                       {"client_version", DeviceIdPlugin::GetClientVersion()},
                       {"bucket", App::Player().playerBucket},
                       {"language", App::Title().GetCurrentLanguage()},
                       {"user_id", App::Player().id}});
}

void GameEventsManager::CheckAndRequestServerEvents() {
  if (!IsAvailable() || synching || Time::running - lastRequest < fewestSeconds) return;
  lastRequest = Time::running;
  synching = true;
  App::ApiRequester().DoGet(path, {this, &GameEventsManager::RequestResponse}, {.parameters = Identity()});
}

void GameEventsManager::RequestResponse(const Json& reply) {
  synching = false;
  if (!reply["success"].AsBool() || !reply["game_events"].IsArray()) return;
  if (reply["srv_time"].IsNumber()) {
    serverOffset = JsonDictionary::UnixTimeZero().AddSeconds(reply["srv_time"].AsDouble()) - DeviceClock::UtcNow();
    secondsAhead = static_cast<int>(std::clamp(-serverOffset.TotalSeconds(), 0.0, 1e9));
  }
  nextStart = RealServerTime().AddSeconds(reply["next"].AsDouble(-1));
  PurgeExpiredList(reply["game_events"]);
  for (const Json& desc : reply["game_events"].Items())
    if (!UpdateDesc(desc)) Log::Info("refused a live event: " + desc.Write());
  StoreData();
  NotificationCenter::PostNotification(this, "OnGameEventDataReceived");
  SendReports();
}

bool GameEventsManager::UpdateDesc(const Json& desc) {
  for (auto& event : eventList)
    if (Json(event->id).ToText() == desc["id"].ToText()) return event->Update(desc, RealServerTime());
  auto event = std::make_shared<GameEventV2>();
  if (!event->Update(desc, RealServerTime())) return false;
  eventList.push_back(std::move(event));
  return true;
}

void GameEventsManager::PutUpdate(int eventID, Json data) {
  SetReport(std::to_string(eventID), data);
  SendReports();
}

void GameEventsManager::SendReports() {
  Json reports = Reports();
  for (auto& [id, data] : reports.Members()) {
    auto confirm = [id = id, sent = data.Write()](const Json& reply) {
      if (reply["success"].AsBool() && Reports()[id].Write() == sent) SetReport(id, nullptr);  // or a newer one waits
    };
    Put(id, data, {this, confirm});
  }
}

void GameEventsManager::PutOnce(int eventID, const Json& data, Callback<const Json&> onAnswer) {
  Put(std::to_string(eventID), data, std::move(onAnswer));
}

void GameEventsManager::Put(const std::string& id, const Json& data, Callback<const Json&> onAnswer) {
  Json body = Json::Object(data.Members()), identity = Identity();
  for (auto& [key, value] : identity.Members())
    if (key != "bucket") body.Set(key, value);
  auto take = [this, onAnswer = std::move(onAnswer)](const Json& reply) {
    bool success = reply["success"].AsBool();
    if (success && reply.Has("id")) UpdateDesc(reply);
    onAnswer(reply);
    if (success) NotificationCenter::PostNotification(this, "OnGameEventDataPutResponse", {{"response", reply}});
  };
  App::ApiRequester().DoPut(std::string(path) + "/" + id, body, {this, take});
}

void GameEventsManager::StoreData() {
  Json cache = Json::Array();
  for (auto& event : eventList) cache.Add(event->Serialize());
  Store::SetText(cacheKey, cache.Write());
  Store::SetText(stampKey, DateTimeCheat::UtcNow().ToText());
}

// Only once the server has told the time: with an event goes all that the player has done in it, and the device's clock
// may be days ahead. A run of which the server still tells may have been prolonged while the player was away.
void GameEventsManager::PurgeExpiredList(const Json& told) {
  auto* handlers = WordGameEventsController::Instance();
  std::erase_if(eventList, [&, now = ServerTime()](auto& event) {
    auto isSameRun = [&](const Json& desc) {
      return desc["id"].ToText() == Json(event->id).ToText() &&
             desc["timestamp"].ToText() == Json(event->serverTimestamp).ToText();
    };
    return event->timeExpire < now && !std::ranges::any_of(told.Items(), isSameRun) &&
           !(handlers && handlers->Owes(*event));
  });
}

void GameEventsManager::Describe(Members<GameEventsManager>&) {}
REGISTER(GameEventsManager, Component);
