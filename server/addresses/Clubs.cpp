/*
 * Lists, shows, founds and edits clubs, and defines what the other addresses of the clubs share.
 * The handlers that list clubs pass them to WithClubs, which adds them to the usual reply.
 * FoundClub and EditClub turn what was sent into a charter with Read, and refuse it if no name is
 * left. Number and Line clean ids and texts before the league gets them, and Reply reads the
 * member anew so that it shows what a handler has just changed.
 */
#include "server/addresses/Clubs.h"

#include "engine/values/Strings.h"
#include "server/GameServer.h"

namespace {
constexpr size_t longestMotto = 50;
// Both the choices sent to the game and the only amounts that Read accepts, so the two can't drift
// apart.
constexpr int pearsAsked[] = {0, 500, 1000, 2500, 5000, 10000, 25000};

Json Definition(const Json& list) { return Json::Object({{"definition", list}}); }

// Each key is a range of ranks, and the prize of its first rank stands for all of it: "3_5" holds
// Prize(tier, 3).
Json Economy(const League& league) {
  Json rewards = Json::Object(), asked = Json::Array();
  for (int tier = 1; tier <= League::tiers; tier++)
    rewards.Set(League::TierName(tier), Json::Object({{"1_2", std::to_string(league.Prize(tier, 1))},
                                                      {"3_5", std::to_string(league.Prize(tier, 3))},
                                                      {"6_11", std::to_string(league.Prize(tier, 6))},
                                                      {"12", std::to_string(league.Prize(tier, 12))}}));
  for (int pears : pearsAsked) asked.Add(pears);
  return Json::Object({{"season_rewards", rewards},
                       {"club_members_coins", Definition(League::Levels())},
                       {"requirement_opts", Definition(asked)}});
}

Answer InitialClub(Call& call) {
  ClubCall club(call);
  Json reply = club.Reply();
  reply.Set("economy", Economy(club.league));
  reply.Set("season_remaining", club.league.SecondsLeft());
  Json counts = Json::Array();
  // Tiers count from 1, so the list begins with a 0 that belongs to none and each tier finds its
  // number at its own index.
  for (int tier = 0; tier <= League::tiers; tier++) counts.Add(tier > 0 ? League::clubsInTier : 0);
  reply.Set("clubs_counts", counts);
  reply.Set("refresh_intervals", Json::Object({{"normal", 20}, {"slow", 40}}));
  // The result's members go straight into the reply, not under a key of their own. Without a last
  // result nothing is added.
  if (Json result = club.league.LastResult(); result.IsObject())
    for (auto& [key, value] : result.Members()) reply.Set(key, value);
  return reply;
}

Answer WithClubs(const ClubCall& club, const std::vector<League::Club>& clubs) {
  Json reply = club.Reply();
  reply.Set("guilds", ClubCall::WriteAll(clubs));
  return reply;
}
Answer OpenClubs(Call& call) {
  ClubCall club(call);
  return WithClubs(club, club.league.Open());
}
Answer SearchClubs(Call& call) {
  ClubCall club(call);
  std::string text = call.query["q"].AsText();
  // A text shorter than two finds nothing, without asking the league.
  return WithClubs(club, Strings::Length(text) < 2 ? std::vector<League::Club>() : club.league.Named(text));
}
Answer RanksOfClub(Call& call) {
  ClubCall club(call);
  League::Club asked = club.league.Find(ClubCall::Number(call.parts[0]));
  // For an unknown club the reply simply lacks "guilds".
  return asked.id ? WithClubs(club, club.league.Tier(asked.tier)) : club.Reply();
}
Answer RanksOfTier(Call& call) {
  ClubCall club(call);
  // Clamped while still 64 bits wide, so a huge number ends at the last tier instead of being cut
  // to some other by the cast.
  auto tier = std::clamp<int64_t>(ClubCall::Number(call.query["tier"]), League::bestTier, League::tiers);
  return WithClubs(club, club.league.Tier(static_cast<int>(tier)));
}

// Only those who may answer them see the requests. Of a club that is no more its last member may not have heard yet.
Answer OneClub(Call& call) {
  ClubCall club(call);
  League::Club asked = club.league.Find(ClubCall::Number(call.parts[0]));
  if (!asked.id) return club.Reply();
  // HelpsToLead() speaks only of the player's own club, so the club asked for must be that one as
  // well.
  const bool mayAnswer = club.HelpsToLead() && club.myself.club == asked.id;
  // Not built with Reply(), because "guild" is the club asked for here, not the player's own.
  Json reply = Json::Object({{"success", true}, {"myself", club.myself.Write()}});
  reply.Set("guild", asked.Write());
  reply.Set("memberships", ClubCall::WriteAll(asked.members));
  reply.Set("invites", mayAnswer ? ClubCall::WriteRequests(asked) : Json::Array());
  return reply;
}

// Of all that is sent only this counts.
League::Charter Read(const Json& sent) {
  // An amount that isn't on the list becomes 0, so 750 means no requirement rather than an error.
  int required = static_cast<int>(ClubCall::Number(sent["vip_req"]));
  return {.name = ClubCall::Line(sent["name"], ClubCall::longestName, true),
          .motto = ClubCall::Line(sent["motto"], longestMotto),
          .avatar = std::clamp(sent["avatar"].AsInt(), 0, League::emblems - 1),
          .isPrivate = sent["private"].AsBool(),
          .required = std::ranges::count(pearsAsked, required) > 0 ? required : 0};
}
Answer FoundClub(Call& call) {
  ClubCall club(call);
  // A leader whose club already has this name gets the reply without founding again. The names
  // compare equal because both went through Line.
  League::Charter charter = Read(call.body["guild"]);
  if (charter.name.empty()) return Refuse("Club requires a name.");
  // The first answer may have got lost.
  if (!club.Leads() || club.Mine().charter.name != charter.name) club.league.Found(charter, club.Price());
  return ClubCall(call).Reply();
}
Answer EditClub(Call& call) {
  ClubCall club(call);
  if (!club.IsMember() || !club.Leads()) return Refuse("Forbidden");
  League::Charter charter = Read(call.body["guild"]);
  if (charter.name.empty()) return Refuse("Club requires a name.");
  club.league.Edit(charter);
  return club.Reply();
}

const Address initialClub("GET /api/league/clubs/", InitialClub);
const Address openClubs("GET /api/league/clubs/open/", OpenClubs);
const Address searchClubs("GET /api/league/clubs/search/", SearchClubs);
const Address oneClub("GET /api/league/clubs/{}", OneClub);
const Address ranksOfClub("GET /api/league/clubs/{}/ranks/", RanksOfClub);
// The place of the club's id is empty here, and the tier comes with the query.
const Address ranksOfTier("GET /api/league/clubs//ranks/", RanksOfTier);
const Address foundClub("POST /api/league/clubs/", FoundClub);
const Address editClub("PUT /api/league/clubs/{}", EditClub);
}  // namespace

// Takes numbers and texts alike, so 42 and "42" are the same. Whatever can't be read becomes 0,
// the id that stands for no club.
int64_t ClubCall::Number(const Json& sent) {
  int64_t number = 0;
  return Strings::Parse(sent.ToText(), number) ? number : 0;
}

// One short line. A bar parts what the game's chat reads, and a colon the name before it.
std::string ClubCall::Line(const Json& sent, size_t longest, bool isName) {
  std::string line = sent.AsText();
  // Broken text becomes empty, which for a club's name means a refusal. Taking out single ASCII
  // bytes afterwards can't split a longer character.
  if (!Strings::IsUtf8(line)) return "";
  std::erase_if(line, [isName](unsigned char sign) {
    return sign < ' ' || sign == 127 || sign == '|' || (isName && sign == ':');
  });
  // The first trim keeps leading blanks from using up the length, the second removes a blank left
  // at the cut.
  return std::string(Strings::Trim(Strings::Cut(Strings::Trim(line), 0, longest)));
}

// A negative or unreadable cost counts as 0, and one above a billion as a billion.
int64_t ClubCall::Price() const {
  constexpr int64_t most = 1'000'000'000;
  return std::clamp<int64_t>(Number(call.body["cost"]), 0, most);
}

// An id may come in the body or the query, and each one that is there has to match. Sending none
// is no offence: the session then speaks for itself.
bool ClubCall::IsForeign() const {
  for (const Json& sent : {call.body["membership_id"], call.query["membership_id"]})
    if (!sent.IsNull() && Number(sent) != myself.id) return true;
  return false;
}

Json ClubCall::WriteRequests(const League::Club& club) {
  Json requests = Json::Array();
  // The request has no id of its own. It goes by the member's, which SettleRequest expects back in
  // the path.
  for (const League::Member& member : club.asking)
    requests.Add(Json::Object({{"id", member.id}, {"membership", member.Write()}}));
  return requests;
}

Json ClubCall::Reply() const {
  // The field myself dates from the start of the call, and handlers change the league after that.
  // With it, somebody who has just joined would be shown without the club.
  League::Member now = league.Myself();
  Json reply = Json::Object({{"success", true}, {"rolling", false}, {"first_rew", true}, {"myself", now.Write()}});
  if (now.club > 0) reply.Set("guild", league.Find(now.club).Write());
  return reply;
}

Json Club::Write() const { return Json::Object({{"id", id}, {"name", name}, {"avatar", avatar}}); }

Club Club::Of(Call& call) {
  League league(call);
  League::Club club = league.Find(league.Myself().club);
  return {club.id, club.charter.name, club.charter.avatar};
}

// It does not depend on where the clubs stand, so it is the same one after the end of a season.
Club Club::Rival(int64_t event) const {
  constexpr int64_t clubs = League::tiers * League::clubsInTier;
  // Yields a number from 1 to clubs that is never the club's own, as the step is between 1 and
  // clubs - 1. With 10 clubs, club 3 meets 4 in event 0 and 2 in event 8, and begins again with 4
  // in event 9.
  const int64_t rival = (id + event % (clubs - 1)) % clubs + 1;
  League::Charter charter = League::First(rival);
  return {rival, charter.name, charter.avatar};
}
