#include "social/leagues/LeaguesServerController.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "net/JsonApiRequester.h"
#include "player/Player.h"
#include "social/leagues/LeaguesManager.h"

namespace {
constexpr float requestTimeout = 15;  // seconds
const std::string clubs = "/api/league/clubs/";

std::string Of(int club, const char* what) { return clubs + std::to_string(club) + what; }
Json ForPlayer() { return Json::Object({{"user_id", App::Player().id}}); }
Json ForMember(const Profile& me) { return Json::Object({{"membership_id", me.guildMemberId}}); }
}  // namespace

void LeaguesServerController::InitialRequest(OnReply done, Action failed) {
  DoRequest(RequestType::Get, clubs, ForPlayer(), std::move(done), std::move(failed));
}

void LeaguesServerController::ContributePoints(const Profile& me, int points, OnReply done, Action failed) {
  Json body = ForMember(me);
  body.Set("points", points);
  DoRequest(RequestType::Post, Of(me.guildServerId, "/points/"), body, std::move(done), std::move(failed));
}

void LeaguesServerController::UpdateUserInfo(const Profile& me) {
  Json body = ForPlayer();
  body.Set("name", me.name);
  body.Set("avatar", me.avatarId);
  body.Set("fbid", "");
  body.Set("level", me.level);
  body.Set("first_rew", true);
  body.Set("golden_currency", me.goldenCurrency);
  body.Set("use_fb_pic", 0);
  DoRequest(RequestType::Put, "/api/league/memberships/" + std::to_string(me.guildMemberId), body);
}

void LeaguesServerController::GetOtherGuild(const Profile& me, int club, OnReply done) {
  DoRequest(RequestType::Get, Of(club, ""), ForMember(me), std::move(done));
}

void LeaguesServerController::GetEligibleGuildsToJoin(OnReply done) {
  DoRequest(RequestType::Get, clubs + "open/", ForPlayer(), std::move(done));
}

void LeaguesServerController::GetGuildsInMyTier(int club, OnReply done) {
  DoRequest(RequestType::Get, Of(club, "/ranks/"), Json::Object(), std::move(done));
}

void LeaguesServerController::JoinGuild(int club, OnReply done, Action failed) {
  DoRequest(RequestType::Post, Of(club, "/join/"), ForPlayer(), std::move(done), std::move(failed));
}

void LeaguesServerController::RemoveGuildMember(const Profile& me, int member, OnReply done, Action failed) {
  Json parameters = ForMember(me);
  parameters.Set("membership_id_to_remove", member);
  DoRequest(RequestType::Delete, Of(me.guildServerId, "/members/"), parameters, std::move(done), std::move(failed));
}

void LeaguesServerController::DoRequest(RequestType type, const std::string& path, Json parameters, OnReply done,
                                        Action failed) {
  Callback<const Json&> onReply{this, [done = std::move(done), failed = std::move(failed)](const Json& reply) {
                                  LeaguesManager* leagues = LeaguesManager::Instance();
                                  if (!leagues) return;
                                  if (!reply.IsObject() || !reply["success"].AsBool(true)) {
                                    failed();
                                    leagues->HandleError(reply);
                                    return;
                                  }
                                  leagues->data.DataFilter(reply);
                                  done(reply);
                                  TellWhatIsNew(reply);
                                }};
  JsonApiRequester& server = App::ApiRequester();
  RequestOptions options{.timeout = requestTimeout, .queue = "leagues"};
  if (type == RequestType::Post) return server.DoPost(path, parameters, onReply, options);
  if (type == RequestType::Put) return server.DoPut(path, parameters, onReply, options);
  options.parameters = std::move(parameters);
  if (type == RequestType::Get) return server.DoGet(path, onReply, options);
  server.DoDelete(path, onReply, options);
}

void LeaguesServerController::TellWhatIsNew(const Json& reply) {
  constexpr std::pair<const char*, const char*> news[] = {{"myself", "OnMyProfileUpdate"},
                                                          {"guild", "OnMyGuildUpdate"},
                                                          {"guilds", "OnGuildListUpdate"},
                                                          {"memberships", "OnGuildMembersUpdate"}};
  for (auto& [key, name] : news)
    if (reply.Has(key)) NotificationCenter::PostNotification(LeaguesManager::Instance(), name);
  NotificationCenter::PostNotification(LeaguesManager::Instance(), "OnDataUpdate");
}
