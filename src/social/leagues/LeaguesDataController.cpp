#include "social/leagues/LeaguesDataController.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "engine/storage/Stored.h"
#include "engine/values/Strings.h"
#include "player/Player.h"
#include "player/Synced.h"
#include "social/accounts/SocialManager.h"
#include "social/leagues/LeaguesManager.h"

namespace {
constexpr int unknown = -2, mostPoints = 10'000;  // at once

constexpr Stored<int> guildId{"guild_id", unknown};  // as last seen: it also counts before the server has answered
constexpr Stored<int> cachedPoints{"PP_iuon213-xzc"};
// How many of them are on their way, and what the player had earned in all before. An answer may get lost with the
// game, and then the next one tells whether they have arrived.
constexpr Stored<int> sentPoints{"league_points_sent"}, earnedBefore{"league_points_before"};

// The season whose prize was taken last. The server repeats it until the next one.
const Synced takenSeason{"league_season"};
constexpr Stored<int> unpaidReward{"league_unpaid"};
const char* const resultKey = "league_result";

template <class T>
T Read(const Json& record) {
  T read;
  read.Decode(record, TemplateModel::Server);
  return read;
}
template <class T>
std::vector<T> ReadAll(const Json& list) {
  std::vector<T> all;
  for (const Json& one : list.Items())
    if (one.IsObject()) all.push_back(Read<T>(one));
  return all;
}
}  // namespace

void LeaguesDataController::UpdateMyProfileInfo(bool force) {
  if (!LeaguesManager::InitialResponseSuccess()) return;
  LeaguesManager& leagues = *LeaguesManager::Instance();
  Profile& me = leagues.data.myProfile;
  if (!force && me.name != Profile().name && me.level == App::Title().PlayerLevel()) return;
  if (me.name == Profile().name) {
    me.name = SocialManager::ProfileName();
    me.avatarId = SocialManager::AvatarID();
  }
  me.level = App::Title().PlayerLevel();
  me.goldenCurrency = App::Player().Stars();
  leagues.server.UpdateUserInfo(me);
}

const Guild* LeaguesDataController::GetGuild(int id) const {
  if (shownGuild.serverId == id) return &shownGuild;
  if (myGuild.serverId == id) return &myGuild;
  for (const auto* list : {&rankedGuilds, &eligibleGuilds})
    for (const Guild& guild : *list)
      if (guild.serverId == id) return &guild;
  return nullptr;
}

void LeaguesDataController::DataFilter(const Json& reply) {
  if (const Json& rewards = reply["season_rewards"]; rewards.IsObject()) TakeSeasonResult(rewards);
  if (!reply["myself"].IsObject()) return;
  myProfile = Read<Profile>(reply["myself"]);
  myProfile.goldenCurrency = App::Player().Stars();
  if (!sending) SettleSent();
  if (guildId != unknown && guildId != myProfile.guildServerId) cachedPoints = 0;  // they were for another club
  guildId = myProfile.guildServerId;
  if (myProfile.guildServerId <= 0) {
    myGuild = {};
  } else if (reply["guild"]["id"].AsInt() == myProfile.guildServerId) {
    auto members = myGuild.serverId == myProfile.guildServerId ? std::move(myGuild.members) : std::vector<Profile>();
    myGuild = Read<Guild>(reply["guild"]);
    myGuild.members = reply.Has("memberships") ? ReadAll<Profile>(reply["memberships"]) : std::move(members);
  }
}

void LeaguesDataController::Forget() {
  myProfile = {};
  myGuild = {};
  cachedPoints = 0;
  sentPoints = 0;
  guildId = unknown;
}

void LeaguesDataController::UpdateEligibleGuildsToJoin() {
  LeaguesManager::Instance()->server.GetEligibleGuildsToJoin(
      {this, [this](const Json& reply) { eligibleGuilds = ReadAll<Guild>(reply["guilds"]); }});
}

void LeaguesDataController::GetGuildsInMyTier() {
  if (!MyGuild()) return;
  LeaguesManager::Instance()->server.GetGuildsInMyTier(
      myGuild.serverId, {this, [this](const Json& reply) { rankedGuilds = ReadAll<Guild>(reply["guilds"]); }});
}

void LeaguesDataController::GetGuildAndMembers(int id) {
  LeaguesManager::Instance()->server.GetOtherGuild(myProfile, id, {this, [this](const Json& reply) {
                                                     shownGuild = Read<Guild>(reply["guild"]);
                                                     shownGuild.members = ReadAll<Profile>(reply["memberships"]);
                                                   }});
}

void LeaguesDataController::JoinGuild(int id, Callback<bool> done) {
  LeaguesManager::Instance()->server.JoinGuild(id, {this, [done](const Json&) { done(true); }},
                                               {this, [done] { done(false); }});
}

void LeaguesDataController::LeaveGuild(Callback<bool> done) {
  LeaguesManager::Instance()->server.RemoveGuildMember(
      myProfile, myProfile.guildMemberId, {this, [done](const Json&) { done(true); }}, {this, [done] { done(false); }});
}

void LeaguesDataController::AddPoints(int points) {
  if (guildId > 0 && points > 0) cachedPoints = cachedPoints + points;
}

void LeaguesDataController::SendPoints() {
  if (sending || sentPoints > 0 || cachedPoints < 1 || !MyGuild()) return;
  int points = std::min<int>(cachedPoints, mostPoints);
  sentPoints = points;
  earnedBefore = myProfile.lifetimeLeaguePoints;
  sending = true;
  LeaguesManager::Instance()->server.ContributePoints(myProfile, points, {this, [this](const Json&) {
                                                        sending = false;
                                                        SettleSent();
                                                      }},
                                                      {this, [this] { sending = false; }});
}

// The total over all seasons never begins anew, so it tells what has arrived even when a week has ended meanwhile.
void LeaguesDataController::SettleSent() {
  if (sentPoints < 1) return;
  if (myProfile.lifetimeLeaguePoints >= earnedBefore + sentPoints)
    cachedPoints = std::max(0, cachedPoints - sentPoints);
  sentPoints = 0;
}

void LeaguesDataController::TakeSeasonResult(const Json& rewards) {
  int season = rewards["season"].AsInt(), reward = rewards["reward"].AsInt();
  if (season <= takenSeason || reward < 0) return;
  takenSeason = season;
  unpaidReward = unpaidReward + reward;
  Store::SetText(resultKey, rewards.Write());
}

std::optional<SeasonResult> LeaguesDataController::ResultToShow() {
  Json told;
  if (!Json::Parse(Store::GetText(resultKey), told) || !told.IsObject()) return {};
  return SeasonResult{.reward = unpaidReward,
                      .rank = told["last_rank"].AsInt(1),
                      .tier = told["last_tier"].AsInt(GuildTier::last),
                      .promoted = told["promoted"].AsBool(),
                      .demoted = told["demoted"].AsBool()};
}

int LeaguesDataController::CollectSeasonReward() {
  int reward = unpaidReward;
  unpaidReward = 0;
  Store::SetText(resultKey, "");
  if (reward > 0) CurrencyController::CreditBalance(reward, "Leagues Season Reward");
  return reward;
}
