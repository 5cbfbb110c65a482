/*
 * Turns each wish of the leagues into an HTTP request and sorts out what comes back. The public
 * methods merely choose verb, path and parameters, using the small helpers above them; DoRequest
 * does the sending for all of them. Its reply handler splits refusals from successes, lets the
 * data controller take in the news, runs the caller's callback and then posts notifications. The
 * order of these steps matters, since callbacks read the manager's data and not just the reply.
 */
#include "social/leagues/LeaguesServerController.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "net/JsonApiRequester.h"
#include "player/Player.h"
#include "social/leagues/LeaguesManager.h"

namespace {
constexpr float requestTimeout = 15;  // seconds
constexpr int mostChatLines = 100;
// `clubs` is built from `league`, so it must come second. It ends in a slash, and the id follows
// directly: Of(7, "/join/") gives "/api/league/clubs/7/join/".
const std::string league = "/api/league", clubs = league + "/clubs/";

std::string Of(int club, const char* what) { return clubs + std::to_string(club) + what; }
// Addresses the player's membership and not the club: member 42 with "/invites/" gives
// "/api/league/memberships/42/invites/".
std::string Of(const Profile& member, const char* what) {
  return league + "/memberships/" + std::to_string(member.guildMemberId) + what;
}

// Takes the parameters by value and hands them back, so calls can be nested and the caller's own
// object stays unchanged.
Json With(Json parameters, std::string_view key, Json value) {
  parameters.Set(key, std::move(value));
  return parameters;
}
// Names the player by user id, which works without a club. ForMember names the membership instead
// and needs a valid guildMemberId.
Json ForPlayer() { return Json::Object({{"user_id", App::Player().id}}); }
Json ForMember(const Profile& me) { return Json::Object({{"membership_id", me.guildMemberId}}); }
Json ForReader(const Profile& me) { return With(ForMember(me), "language", App::Title().GetCurrentLanguage()); }
// Creating and changing a club both send this form under "guild", so a new field here reaches both
// requests.
Json Write(const GuildCharter& club) {
  return Json::Object({{"name", club.name},
                       {"motto", club.motto},
                       {"avatar", club.avatarId},
                       {"private", club.inviteRequired},
                       {"vip_req", club.requiredPears}});
}
// Fits a callback that takes no reply to one that does. `done` is copied into the lambda because
// the answer comes after this call has returned.
LeaguesServerController::OnReply Then(const Action& done) {
  return {[done](const Json&) { done(); }};
}
}  // namespace

// Only the first error counts as the reason. "WebException" is treated like no answer at all, so
// HandleError takes its quiet path and `wasRefused` becomes false.
std::string LeaguesServerController::Reason(const Json& reply) {
  const std::string reason = reply["errors"][0].AsText();
  return reason == "WebException" ? "" : reason;
}

void LeaguesServerController::InitialRequest(OnReply done, Action failed) {
  DoRequest(RequestType::Get, clubs, ForPlayer(), std::move(done), std::move(failed));
}

// There is no `failed` here: a caller whose `done` does not run learns nothing more, and only
// HandleError hears of the failure.
void LeaguesServerController::UpdateUserInfo(const Profile& me, Action done) {
  Json body = ForPlayer();
  body.Set("name", me.name);
  body.Set("avatar", me.avatarId);
  body.Set("fbid", me.facebookId);
  body.Set("level", me.level);
  body.Set("first_rew", true);
  body.Set("golden_currency", me.goldenCurrency);
  body.Set("use_fb_pic", me.useFacebook ? 1 : 0);
  DoRequest(RequestType::Put, Of(me, ""), body, Then(done));
}

// `done` receives the reply itself, unlike the two contributions below, whose callers only learn
// that it worked.
void LeaguesServerController::ContributePoints(const Profile& me, int points, OnReply done, Action failed) {
  DoRequest(RequestType::Post, Of(me.guildServerId, "/points/"), With(ForMember(me), "points", points), std::move(done),
            std::move(failed));
}
void LeaguesServerController::ContributeCoins(const Profile& me, const Decimal& coins, const std::string& name,
                                              Action done, Action failed) {
  // Amounts travel as text, so a large Decimal is not squeezed into a floating-point number.
  DoRequest(RequestType::Post, Of(me.guildServerId, "/coins/"),
            With(With(ForMember(me), "coins", coins.ToText()), "request", name), Then(done), std::move(failed));
}
void LeaguesServerController::ContributeMultiplier(const Profile& me, const Decimal& step, const Decimal& cost,
                                                   const std::string& name, Action done, Action failed) {
  Json body = With(With(ForMember(me), "multiplier", step.ToText()), "cost", cost.ToText());
  DoRequest(RequestType::Post, Of(me.guildServerId, "/points_multiplier/"), With(body, "request", name), Then(done),
            std::move(failed));
}

void LeaguesServerController::GetOtherGuild(const Profile& me, int club, OnReply done) {
  // A guildMemberId of -1 means that the player has no membership, so the user id has to do.
  DoRequest(RequestType::Get, Of(club, ""), me.guildMemberId == -1 ? ForPlayer() : ForMember(me), std::move(done));
}
void LeaguesServerController::GetEligibleGuildsToJoin(OnReply done) {
  DoRequest(RequestType::Get, clubs + "open/", ForPlayer(), std::move(done));
}
void LeaguesServerController::GetGuildsByName(const std::string& query, OnReply done) {
  DoRequest(RequestType::Get, clubs + "search/", With(ForPlayer(), "q", query), std::move(done));
}
void LeaguesServerController::GetGuildsInMyTier(int club, OnReply done) {
  // The club in the path already tells which tier is meant, so no parameters are needed.
  DoRequest(RequestType::Get, Of(club, "/ranks/"), Json::Object(), std::move(done));
}
void LeaguesServerController::GetGuildsInThisTier(int tier, OnReply done) {
  DoRequest(RequestType::Get, clubs + "/ranks/", With(ForPlayer(), "tier", tier), std::move(done));
}
void LeaguesServerController::GetMyGuildInvites(const Profile& me, OnReply done) {
  DoRequest(RequestType::Get, Of(me, "/invites/"), Json::Object(), std::move(done));
}

void LeaguesServerController::CreateGuild(const GuildCharter& club, const Decimal& cost, Action done, Action failed) {
  // The price goes along with the charter, as text like the other amounts.
  DoRequest(RequestType::Post, clubs, With(With(ForPlayer(), "guild", Write(club)), "cost", cost.ToText()), Then(done),
            std::move(failed));
}
void LeaguesServerController::UpdateGuildInfo(const Profile& me, const GuildCharter& club, Action done, Action failed) {
  DoRequest(RequestType::Put, Of(me.guildServerId, ""), With(ForMember(me), "guild", Write(club)), Then(done),
            std::move(failed));
}
void LeaguesServerController::JoinGuild(int club, Action done, Action failed) {
  DoRequest(RequestType::Post, Of(club, "/join/"), ForPlayer(), Then(done), std::move(failed));
}
void LeaguesServerController::JoinPrivateGuild(int club, Action done, Action failed) {
  // A private club is not entered through its own "/join/" path. This posts to the invites, the
  // same path under which AnswerInviteRequest accepts or rejects a request by its id.
  DoRequest(RequestType::Post, league + "/invites/", With(ForPlayer(), "guild_id", club), Then(done),
            std::move(failed));
}
void LeaguesServerController::ConsumeClubInvite(const Profile& me, int club, bool accepted, Action done,
                                                Action failed) {
  // The verdict lies in the path and the club in the body; the membership in the path is the
  // player's own.
  DoRequest(RequestType::Post, Of(me, accepted ? "/invites/accept" : "/invites/reject"),
            With(ForPlayer(), "guild_id", club), Then(done), std::move(failed));
}
void LeaguesServerController::RemoveGuildMember(const Profile& me, int member, Action done, Action failed) {
  // `member` is a membership id, not a user id, as the key says. `me` is the one who removes.
  DoRequest(RequestType::Delete, Of(me.guildServerId, "/members/"),
            With(ForMember(me), "membership_id_to_remove", member), Then(done), std::move(failed));
}
void LeaguesServerController::AnswerInviteRequest(const Profile& me, int request, bool accepted, OnReply done,
                                                  Action failed) {
  // `request` is the id of the invite, and `me` the member who decides on it.
  DoRequest(RequestType::Post, league + "/invites/" + std::to_string(request) + (accepted ? "/accept/" : "/reject/"),
            ForMember(me), std::move(done), std::move(failed));
}
void LeaguesServerController::AppointMember(const Profile& me, int member, bool coLeader, Action done, Action failed) {
  // One path serves both ways: Post makes the member a co-leader, Delete takes the rank away.
  DoRequest(coLeader ? RequestType::Post : RequestType::Delete, Of(me.guildServerId, "/co_leaders/"),
            With(ForMember(me), "co_leader_membership_id", member), Then(done), std::move(failed));
}

void LeaguesServerController::GetGuildChat(const Profile& me, OnReply done) {
  // At most 100 lines are asked for, in the player's current language.
  DoRequest(RequestType::Get, Of(me.guildServerId, "/chat/"), With(ForReader(me), "count", mostChatLines),
            std::move(done));
}
void LeaguesServerController::GetGuildLog(const Profile& me, OnReply done) {
  DoRequest(RequestType::Get, Of(me.guildServerId, "/log/"), ForReader(me), std::move(done));
}
void LeaguesServerController::SendChat(const Profile& me, const std::string& message, const std::string& name,
                                       OnReply done, Action failed) {
  DoRequest(RequestType::Post, Of(me.guildServerId, "/chat/"),
            With(With(ForReader(me), "message", message), "request", name), std::move(done), std::move(failed));
}

void LeaguesServerController::DoRequest(RequestType type, const std::string& path, Json parameters, OnReply done,
                                        Action failed) {
  // The handler owns copies of the path and both callbacks, since it runs long after DoRequest has
  // returned.
  Callback<const Json&> onReply{this, [path, done = std::move(done), failed = std::move(failed)](const Json& reply) {
                                  LeaguesManager* leagues = LeaguesManager::Instance();
                                  // The manager may be gone by the time the reply comes; then
                                  // neither callback runs.
                                  if (!leagues) return;
                                  // A missing "success" counts as true, so {"guild": ...} is
                                  // accepted. Only an explicit false or a reply that is no object
                                  // fails.
                                  if (!reply.IsObject() || !reply["success"].AsBool(true)) {
                                    // Set before failed(), so that the callback can already tell a
                                    // refusal from a lost answer. Successes leave it as it is.
                                    leagues->server.wasRefused = !Reason(reply).empty();
                                    failed();
                                    leagues->HandleError(path, reply);
                                    return;
                                  }
                                  // Comes before done(): OnInitialData, for one, goes on to ask
                                  // the data whether there is a club.
                                  leagues->data.DataFilter(reply);
                                  // Ends like a failure for the caller, but HandleError is not
                                  // called and nothing is posted.
                                  if (reply["data_flush"].AsBool()) return failed();  // all of it has to be asked anew
                                  done(reply);
                                  // Last, so that observers find the data as the caller's callback
                                  // has left it.
                                  TellWhatIsNew(reply);
                                }};
  JsonApiRequester& server = App::ApiRequester();
  RequestOptions options{.timeout = requestTimeout, .queue = "leagues"};
  if (type == RequestType::Post) return server.DoPost(path, parameters, onReply, options);
  if (type == RequestType::Put) return server.DoPut(path, parameters, onReply, options);
  // Get and Delete take their parameters through the options, while Post and Put above take them
  // as an argument of their own.
  options.parameters = std::move(parameters);
  if (type == RequestType::Get) return server.DoGet(path, onReply, options);
  server.DoDelete(path, onReply, options);
}

// The presence of a key decides, not its value or whose club it describes. A reply with "guild"
// and "memberships" posts OnMyGuildUpdate, then OnGuildMembersUpdate, in the order of the table.
void LeaguesServerController::TellWhatIsNew(const Json& reply) {
  constexpr std::pair<const char*, const char*> news[] = {
      {"myself", "OnMyProfileUpdate"}, {"guild", "OnMyGuildUpdate"},    {"chat", "OnMyGuildChatUpdate"},
      {"log", "OnMyGuildLogsUpdate"},  {"guilds", "OnGuildListUpdate"}, {"memberships", "OnGuildMembersUpdate"}};
  for (auto& [key, name] : news)
    if (reply.Has(key)) NotificationCenter::PostNotification(LeaguesManager::Instance(), name);
  // Follows every accepted reply, even one with none of the keys above.
  NotificationCenter::PostNotification(LeaguesManager::Instance(), "OnDataUpdate");
}
