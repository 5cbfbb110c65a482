#include "server/addresses/Clubs.h"

#include "engine/values/Strings.h"
#include "server/GameServer.h"
#include "server/addresses/Users.h"

// Who may do what is decided by whose session it is, never by the ids that were sent.
namespace {
constexpr int mostPoints = 10'000;  // at once
constexpr size_t longestName = 40;

int64_t Number(const std::string& text) {
  int64_t number = 0;
  return Strings::Parse(text, number) ? number : 0;
}

template <typename List>
Json WriteAll(const List& list) {
  Json all = Json::Array();
  for (const auto& one : list) all.Add(one.Write());
  return all;
}

// Each answer holds who asks and their club, so that the game never works with older ones.
Json Reply(const League& league) {
  League::Member myself = league.Myself();
  Json reply = Json::Object({{"success", true}, {"rolling", false}, {"first_rew", true}, {"myself", myself.Write()}});
  if (myself.club > 0) reply.Set("guild", league.Find(myself.club).Write());
  return reply;
}

bool IsForeign(const Call& call, const League& league) {
  for (const Json& sent : {call.body["membership_id"], call.query["membership_id"]})
    if (!sent.IsNull() && Number(sent.ToText()) != league.Myself().id) return true;
  return false;
}

Json Economy() {
  Json rewards = Json::Object();
  constexpr const char* names[] = {"Master I",   "Diamond I", "Platinum I", "Gold I",     "Gold II",
                                   "Gold III",   "Silver I",  "Silver II",  "Silver III", "Bronze I",
                                   "Bronze II",  "Bronze III", "Bronze IV", "Bronze V",   "Bronze VI"};
  for (int tier = 1; tier <= League::tiers; tier++)
    rewards.Set(names[tier - 1], Json::Object({{"1_2", std::to_string(League::Prize(tier, 1))},
                                               {"3_5", std::to_string(League::Prize(tier, 3))},
                                               {"6_11", std::to_string(League::Prize(tier, 6))},
                                               {"12", std::to_string(League::Prize(tier, 12))}}));
  return Json::Object({{"season_rewards", rewards}});
}

Answer InitialClub(Call& call) {
  League league(call);
  Json reply = Reply(league);
  reply.Set("economy", Economy());
  reply.Set("season_remaining", league.SecondsLeft());
  if (Json result = league.LastResult(); result.IsObject())
    for (auto& [key, value] : result.Members()) reply.Set(key, value);
  return reply;
}

Answer OpenClubs(Call& call) {
  League league(call);
  Json reply = Reply(league);
  reply.Set("guilds", WriteAll(league.Open()));
  return reply;
}

Answer SearchClubs(Call& call) {
  League league(call);
  Json reply = Reply(league);
  std::string text = call.query["q"].AsText();
  reply.Set("guilds", text.size() < 2 ? Json::Array() : WriteAll(league.Named(text)));
  return reply;
}

Answer OneClub(Call& call) {
  League league(call);
  League::Club club = league.Find(Number(call.parts[0]));
  if (!club.id) return Refuse("There is no such club.");
  Json reply = Json::Object({{"success", true}, {"myself", league.Myself().Write()}});
  reply.Set("guild", club.Write());
  reply.Set("memberships", WriteAll(club.members));
  reply.Set("invites", Json::Array());
  return reply;
}

Json Standings(const League& league, int64_t tier) {
  Json reply = Reply(league);
  reply.Set("guilds", WriteAll(league.Tier(static_cast<int>(std::clamp<int64_t>(tier, 1, League::tiers)))));
  return reply;
}
Answer RanksOfClub(Call& call) {
  League league(call);
  League::Club club = league.Find(Number(call.parts[0]));
  return club.id ? Standings(league, club.tier) : Refuse("There is no such club.");
}
Answer RanksOfTier(Call& call) {
  League league(call);
  return Standings(league, Number(call.query["tier"].AsText()));
}

Answer JoinClub(Call& call) {
  League league(call);
  int64_t id = Number(call.parts[0]);
  if (league.Myself().club == id) return Reply(league);  // the first answer got lost
  League::Club club = league.Find(id);
  if (!club.id) return Refuse("There is no such club.");
  if (!club.IsOpen()) return Refuse("This club is full.");
  league.Join(id);
  return Reply(league);
}

Answer RemoveMember(Call& call) {
  League league(call);
  League::Member myself = league.Myself();
  if (IsForeign(call, league) || myself.club != Number(call.parts[0]) ||
      Number(call.query["membership_id_to_remove"].ToText()) != myself.id)
    return Refuse("Forbidden");
  league.Leave();
  return Reply(league);
}

Answer EarnPoints(Call& call) {
  League league(call);
  int64_t points = Number(call.body["points"].ToText());
  if (IsForeign(call, league) || league.Myself().club <= 0 || league.Myself().club != Number(call.parts[0]))
    return Refuse("Forbidden");
  if (points < 1 || points > mostPoints) return Refuse("That is no sum of points.");
  league.Earn(static_cast<int>(points));
  return Reply(league);
}

// Names are shown to others: one short line.
Answer IntroduceMember(Call& call) {
  League league(call);
  if (Number(call.parts[0]) != league.Myself().id) return Refuse("Forbidden");
  std::string name = call.body["name"].AsText().substr(0, 4 * longestName);
  std::erase_if(name, [](unsigned char sign) { return sign < ' ' || sign == '|' || sign == ':'; });
  league.Introduce(name.empty() ? "Player" : name, std::clamp(call.body["avatar"].AsInt(), 0, 24));
  return Reply(league);
}

const Address initialClub("GET /api/league/clubs/", InitialClub);
const Address openClubs("GET /api/league/clubs/open/", OpenClubs);
const Address searchClubs("GET /api/league/clubs/search/", SearchClubs);
const Address oneClub("GET /api/league/clubs/{}", OneClub);
const Address ranksOfClub("GET /api/league/clubs/{}/ranks/", RanksOfClub);
const Address ranksOfTier("GET /api/league/clubs//ranks/", RanksOfTier);
const Address joinClub("POST /api/league/clubs/{}/join/", JoinClub);
const Address removeMember("DELETE /api/league/clubs/{}/members/", RemoveMember);
const Address earnPoints("POST /api/league/clubs/{}/points/", EarnPoints);
const Address introduce("PUT /api/league/memberships/{}", IntroduceMember);
}  // namespace

Json Club::Write() const { return Json::Object({{"id", id}, {"name", name}, {"avatar", avatar}}); }

Club Club::Of(Call& call) {
  League league(call);
  League::Club club = league.Find(league.Myself().club);
  return {club.id, club.name, club.avatar};
}

// It does not depend on where the clubs stand, so it is the same one after the end of a season.
Club Club::Rival(int64_t event) const {
  constexpr int64_t clubs = League::tiers * League::clubsInTier;
  League::Club rival = League::First((id + event % (clubs - 1)) % clubs + 1);
  return {rival.id, rival.name, rival.avatar};
}
