#include "net/ServerHandler.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/config/CompanyDevices.h"
#include "core/records/JsonDictionary.h"
#include "core/time/DateTimeCheat.h"
#include "core/titles/MetaGameBehavior.h"
#include "device/DeviceIdPlugin.h"
#include "engine/log/Guard.h"
#include "engine/storage/Stored.h"
#include "engine/time/DeviceClock.h"
#include "engine/time/Time.h"
#include "net/JsonApiRequester.h"
#include "player/Player.h"
#include "player/StorageManager.h"
#include "player/Synced.h"

namespace {
// Who begins anew, or goes back, tells the server until it has confirmed that: otherwise the old record would return.
enum class Due { Nothing, Replace, Reset };
constexpr Stored<Due> due{"server_reset_due"};
int changes = 0;  // of that in this run

// The social network's id for this player, which the server wants to hear once. Empty when there is none to tell.
std::string UntoldSocialId() {
  std::string id = Store::GetText("facebook_app_user_id", "default");
  bool told = id == "default" || id == "sent" || Store::GetText("sent_facebook_app_user_id", "default") != "default";
  return told ? "" : id;
}

// Only an answer that names its versions comes from the game server; others may come from whoever owns the network.
bool IsAnswer(const Json& reply) { return reply["meta"].Has("versions"); }

const SyncedReset replaces([] {
  if (ServerHandler::InstanceExists()) ServerHandler::Instance()->Replace();
});
}  // namespace

void ServerHandler::AwakeLogic() {
  serverTime = DeviceClock::UtcNow();
  lastServerTimeUpdate = Time::running;
  LoadAwardsAndMessages();
}

void ServerHandler::RequestDataFlush(bool immediate, bool reset) {
  if (reset) due = Due::Reset, changes++;
  Player& player = App::Player();
  if (inRequest || player.uuid == DeviceIdPlugin::unidentifiableAndroidDevice) return;
  // Already now, not when the request goes out: two requests of a new player would make two players.
  inRequest = !immediate || player.id == Player::noServerId;
  App::ApiRequester().Reachable({this, [=, this](bool reachable) {
                                   if (reachable) return Send(immediate);
                                   inRequest = false;
                                   Fail();
                                 }});
}

void ServerHandler::TellNews() {
  hasNews = inRequest;
  RequestDataFlush();
}

void ServerHandler::TellLast() {
  if (!inRequest && App::Player().id != Player::noServerId) Send(true);
}

void ServerHandler::Replace() {
  if (due == Due::Nothing) due = Due::Replace;
  changes++;
  RequestDataFlush();
}

void ServerHandler::Send(bool immediate) {
  Player& player = App::Player();
  bool isNew = player.id == Player::noServerId;
  Json body = Json::Object();
  if (immediate) body.Set("no_update", true);
  if (due == Due::Reset) body.Set("hard_reset", true);
  if (due == Due::Replace) body.Set("replace", true);
  body.Set("versions", App::Storage().EncodeInitialVersions());
  body.Set("device", player.uuid);
  if (!isNew) {
    Json user = player.Encode();
    user.Set("deviceId", player.uuid);
    user.Set("awards_received", ReceivedAwards());
    injectAdditionalPlayerData.Run(user);
    body.Set("user", user);
  }
  body.Set("bucket", player.playerBucket);
  body.Set("device_properties", player.GetDeviceProperties());
  body.Set("ps_knobs", true);
  if (!isNew) body.Set("_method", "PUT");
  std::string socialId = UntoldSocialId();
  if (!socialId.empty()) body.Set("fb_auid", socialId);

  const bool wasVerified = player.Properties().verifiedEmail;
  const int turn = body["user"]["turn"].AsInt();
  JsonApiRequester::OnComplete onComplete(
      this, [=, this, told = changes, shared = player.Properties().Shared()](Json reply) {
        if (!immediate || isNew) inRequest = false;      // an immediate one leaves others alone
        if (told != changes) return RequestDataFlush();  // it doesn't know yet
        PlayerProperties& properties = App::Player().Properties();
        // An earlier answer that comes again would undo what has been since, such as a sign-in. A count that is far off
        // is another matter: it begins anew.
        const int behind = turn - std::max(0, reply["user"]["turn"].AsInt());
        if (reply["user"].Has("turn") && behind >= 0 && behind < 1000) reply.Remove("user");
        if (Json user = reply["user"]; user.IsObject()) {
          // What the player has found meanwhile would be lost with such a record. The next answer knows it.
          if (user.Has("turn") && properties.Shared() != shared) {
            user.Remove("level");
            hasNews = true;
          }
          // Nor may it undo a sign-in or a logout. While two progressions are offered, the account isn't this one's yet.
          if (properties.verifiedEmail != wasVerified || App::Title().HasPreviousProgression())
            user.Set("verified_email", properties.verifiedEmail);
          reply.Set("user", user);
        }
        if (IsAnswer(reply)) due = Due::Nothing;
        if (!socialId.empty() && IsAnswer(reply)) Store::SetText("sent_facebook_app_user_id", "sent");
        OnRequestResponse(reply);
      });
  if (isNew)
    App::ApiRequester().DoPost("/api/users", body, onComplete);
  else
    App::ApiRequester().DoPut("/api/users/" + UrlEscape(player.id), body, onComplete);
}

void ServerHandler::OnRequestResponse(const Json& reply) {
  if (reply.Has("no_server_data")) {
    allowServerConnect = false;
    Log::Warning("NO SERVER DATA ALLOWED RESPONSE RECEIVED");
  }
  hasFailed = !IsAnswer(reply);
  // The number belongs to another device: the server has lost its state and counted anew. With a new one the player's
  // next record arrives.
  bool isRefused = reply["http_status"] == 403 || reply["http_status"] == 404;
  if (Player& player = App::Player(); isRefused && player.id != Player::noServerId) {
    player.id = Player::noServerId;
    player.SaveState();
    return RequestDataFlush();
  }
  if (hasFailed) return Fail();
  UpdatedFromServer(reply, false);
  NotificationCenter::PostNotification(this, "OnServerResponded", {{"response", reply}});
  if (!inRequest && std::exchange(hasNews, false)) RequestDataFlush();
}

void ServerHandler::Fail() {
  hasFailed = true;
  NotificationCenter::PostNotification(this, "OnServerFailed");
}

// Each step by itself: what one of them cannot read must not keep the others from theirs.
void ServerHandler::UpdatedFromServer(const Json& reply, bool forceUpdate) {
  Player& player = App::Player();
  player.forceUpdateFromServer = forceUpdate;
  const Json& user = reply["user"];
  if (user.IsObject()) {
    Guard([&] { player.UpdateData(user); });
    Guard([&] { ProcessAwards(user); });
    Guard([&] { ProcessMessages(user); });
  }
  Guard([&] { App::Storage().OnDataUpdate(reply); });
  Decimal seconds;
  if (Decimal::Parse(reply["srv_time"].ToText(), seconds, true)) {
    serverTime = JsonDictionary::ConvertToUTC(seconds);
    lastServerTimeUpdate = Time::running;
  }
  player.SaveState();
}

DateTime ServerHandler::ServerTime() {
  ServerHandler* handler = Instance();
  return handler ? handler->serverTime.AddSeconds(Time::running - handler->lastServerTimeUpdate)
                 : DeviceClock::UtcNow();
}

DateTime DateTimeCheat::ServerNow() {
  return CompanyDevices::Instance().CompanyDevice() ? UtcNow() : ServerHandler::ServerTime();
}

int64_t ServerHandler::UnixServerTime() { return JsonDictionary::TotalSeconds(ServerTime()); }

void ServerHandler::ImportProgress(const std::string& supportId, const std::string& linkCode) {
  Json body = Json::Object({{"link_code", linkCode}, {"support_id", supportId}, {"user_id", App::Player().id}});
  const std::string& marker = App::Configuration().appConfig.importMarker;
  if (!marker.empty() && CompanyDevices::Instance().CompanyDevice()) body.Set("force_valid", marker);
  App::ApiRequester().DoPost("/api/imports", body, {this, &ServerHandler::OnImportProgressResponse});
}

void ServerHandler::OnImportProgressResponse(const Json& reply) {
  if (!reply["success"].AsBool()) {
    Log::Info("OnImportProgressResponse ONSERVERIMPORTFAILED");
    return NotificationCenter::PostNotification(this, "OnServerImportFailed");
  }
  UpdatedFromServer(reply, true);
  NotificationCenter::PostNotification(this, "OnServerImportResponded", {{"response", reply}});
}

REGISTER(ServerHandler, Component);
