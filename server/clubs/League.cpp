#include "server/clubs/League.h"

#include <array>
#include <cmath>
#include <map>
#include <numbers>

#include "engine/storage/Disk.h"
#include "engine/values/Strings.h"
#include "server/GameServer.h"
#include "server/addresses/Users.h"

namespace {
const Database::Table seasons("CREATE TABLE IF NOT EXISTS league (title PRIMARY KEY, season)");
// Where ended seasons have brought a club; tier 0 for one that is no more.
const Database::Table moved(
    "CREATE TABLE IF NOT EXISTS league_club (title, id, tier, named, PRIMARY KEY (title, id))");
const Database::Table members(
    "CREATE TABLE IF NOT EXISTS league_member (progression PRIMARY KEY, player, title, club, name, avatar,"
    " points DEFAULT 0, lifetime DEFAULT 0, last DEFAULT 0, best DEFAULT 0, rank DEFAULT -1, result)");

constexpr double day = 86400, week = 7 * day;
constexpr double firstMonday = 4 * day;  // 1970 began on a Thursday
constexpr int mostMissed = 8;            // seasons that are still closed one by one
constexpr int64_t firstBot = 1'000'000;  // membership ids; those below are players'
constexpr int botsPerClub = 1000;
constexpr std::array levels = {10, 15, 20, 25, 30, 35, 40, 45, 50};  // how many members a club has room for

// A number from 0 up to 1 that belongs to these for ever.
double Chance(int64_t a, int64_t b, int64_t c = 0) {
  uint64_t mixed = 0x9E3779B97F4A7C15u;
  for (int64_t part : {a, b, c}) {
    mixed = (mixed ^ static_cast<uint64_t>(part)) * 0xBF58476D1CE4E5B9u;
    mixed ^= mixed >> 29;
    mixed *= 0x94D049BB133111EBu;
    mixed ^= mixed >> 32;
  }
  return static_cast<double>(mixed >> 11) * 0x1.0p-53;
}
int Choice(int count, int64_t a, int64_t b, int64_t c = 0) { return static_cast<int>(Chance(a, b, c) * count); }

const std::vector<std::string>& Lines(const char* file) {
  static std::map<std::string, std::vector<std::string>> read;
  auto& lines = read[file];
  if (lines.empty())
    lines = Strings::Split(Disk::Read(Disk::ProjectFolder() / "server/clubs" / file).value_or("Club\tClub"), "\n", false);
  return lines;
}

// What a tier's clubs are like.
int UsualMembers(int tier) { return static_cast<int>(std::lround(10 + (League::tiers - tier) * 2.5)); }
double UsualPoints(int tier) { return 25.0 * 7 * UsualMembers(tier) * std::pow(1.2, std::max(0, 11 - tier)); }
int LevelFor(int count) {
  int level = 1;
  while (levels[static_cast<size_t>(level) - 1] <= count) level++;
  return level;
}

// Of ten members one is very keen and two are keen.
double Zeal(int slot) { return slot % 10 == 0 ? 100 : slot % 10 <= 2 ? 40 : 10; }
// Now and then somebody stops for a few weeks.
bool Rests(int64_t member, int64_t season) { return Chance(member, season / 3, 3) < 0.06; }
}  // namespace

Json League::Member::Write() const {
  return Json::Object({{"id", id},
                       {"name", name},
                       {"level", level},
                       {"llp", lifetime},
                       {"last_season_lp", last},
                       {"best_season_lp", best},
                       {"last_season_rank", lastRank},
                       {"avatar", avatar},
                       {"fbid", ""},
                       {"use_fb", false},
                       {"mrf_cs", false},
                       {"guild_id", club},
                       {"u_id", user},
                       {"points", points},
                       {"leader", leads},
                       {"co_leader", helpsToLead},
                       {"contributed_at", 0},
                       {"coins", "0"},
                       {"pending", 0},
                       {"mvp", false},
                       {"mvp_rew", 0},
                       {"golden_currency", pears},
                       {"gt_subscription", false},
                       {"active", isActive},
                       {"word_player_iq", wordIQ}});
}

Json League::Club::Write() const {
  int active = static_cast<int>(std::ranges::count(members, true, &Member::isActive));
  return Json::Object({{"id", id},
                       {"name", name},
                       {"avatar", avatar},
                       {"motto", motto},
                       {"tier", tier},
                       {"group", tier},
                       {"rank", rank},
                       {"max_members", places},
                       {"private", false},
                       {"vip_req", 0},
                       {"member_count", members.size()},
                       {"points", points},
                       {"points_multiplier", 1},
                       {"coins", "0"},
                       {"total_coins", "0"},
                       {"total_points", points},
                       {"event_points", 0},
                       {"total_leagues", 0},
                       {"level", level},
                       {"active_members", active}});
}

League::League(Call& call) : call(call) {
  progression = Users::Find(call.server.database, call.player)["progression"].AsInteger();
  double passed = std::max(0.0, call.time - firstMonday);
  now = {.season = static_cast<int64_t>(passed / week), .day = std::fmod(passed, week) / day};
  // Who is new begins where the settings say, which is nowhere unless somebody tries something out.
  int64_t first = call.server.settings["club"].AsInteger();
  if (first > 0 &&
      call.server.database.Find("SELECT 1 FROM league_member WHERE progression = ?", {progression}).IsNull())
    Join(first);

  Json running = call.server.database.Find("SELECT season FROM league WHERE title = ?", {call.title});
  if (!running.IsNull() && running["season"].AsInteger() >= now.season) return;
  if (!running.IsNull())
    for (int64_t season = std::max(running["season"].AsInteger(), now.season - mostMissed); season < now.season; season++)
      Close(season);
  call.server.database.Run("INSERT OR REPLACE INTO league VALUES (?, ?)", {call.title, now.season});
}

int League::SecondsLeft() const { return static_cast<int>(std::lround((7 - now.day) * day)); }

int League::Prize(int tier, int rank) {
  int better = tiers - tier;
  if (rank <= 2) return 120 + 30 * better;
  if (rank <= 5) return 60 + 15 * better;
  return rank <= 11 ? 30 + 8 * better : 10 + 3 * better;
}

std::vector<League::Place> League::Places() const {
  std::vector<Place> places;
  for (int id = 1; id <= tiers * clubsInTier; id++) places.push_back({id, 1 + id * 7 % tiers, id - 1});
  for (const Json& row :
       call.server.database.Run("SELECT * FROM league_club WHERE title = ? ORDER BY id", {call.title})) {
    Place place{row["id"].AsInteger(), row["tier"].AsInt(), row["named"].AsInt()};
    auto known = std::ranges::find(places, place.id, &Place::id);
    if (known == places.end())
      places.push_back(place);
    else
      *known = place;
  }
  std::erase_if(places, [](const Place& place) { return place.tier == 0; });
  return places;
}

League::Member League::Read(const Json& row) const {
  Json player = Users::Find(call.server.database, row["player"].AsInteger()), record;
  Json::Parse(player["record"].AsText(), record);
  auto number = [&](const char* key, int fallback) {
    int read = fallback;
    return Strings::Parse(record[key].ToText(), read) ? read : fallback;
  };
  int points = row["points"].AsInt(), last = row["last"].AsInt();
  return {.id = row["progression"].AsInteger(),
          .name = row["name"].AsText("Player"),
          .avatar = row["avatar"].AsInt(),
          .level = number("level", 1),
          .points = points,
          .lifetime = row["lifetime"].AsInt(),
          .last = last,
          .best = row["best"].AsInt(),
          .lastRank = row["rank"].AsInt(-1),
          .pears = number("stars", 0),
          .user = row["player"].AsInteger(),
          .club = row["club"].AsInteger(-1),
          .wordIQ = record["word_player_iq"].ToText()};
}

std::vector<League::Member> League::Players(int64_t club) const {
  std::vector<Member> found;
  for (const Json& row : call.server.database.Run("SELECT * FROM league_member WHERE title = ? AND club = ?",
                                                  {call.title, club}))
    found.push_back(Read(row));
  return found;
}

League::Club League::Known(int64_t id, int named) {
  const auto& names = Lines("clubs.txt");
  auto words = Strings::Split(names[static_cast<size_t>(named) % names.size()], "\t");
  return {.id = id, .name = words[0], .motto = words.size() > 1 ? words[1] : "", .avatar = Choice(20, id, 0, 2)};
}

// The clubs of a tier as they stand at that moment. Each has a middle of its own, and days on which it does more.
std::vector<League::Club> League::Race(const std::vector<Place>& places, int tier, Moment when) const {
  std::vector<Place> group;
  std::ranges::copy_if(places, std::back_inserter(group), [tier](const Place& place) { return place.tier == tier; });
  std::ranges::sort(group, {}, [&](const Place& place) { return Chance(place.id, when.season, 1); });

  std::vector<Club> race;
  const double steps = std::max<double>(static_cast<double>(group.size()) - 1, 1);
  for (size_t at = 0; at < group.size(); at++) {
    const Place& place = group[at];
    Club club = Known(place.id, place.named);
    club.tier = tier;
    club.members = Players(place.id);
    const int usual = UsualMembers(tier) + static_cast<int>(place.id % 3);
    club.level = LevelFor(usual);
    club.places = levels[static_cast<size_t>(club.level) - 1];
    const int players = static_cast<int>(club.members.size());
    // One in seven is full. No player gets into those, and nobody has to go for one in the others.
    const int count = std::max(0, players == 0 && place.id % 7 == 3 ? club.places : std::min(usual, club.places - players));

    const int64_t first = firstBot + place.id * botsPerClub;
    const auto& names = Lines("players.txt");
    const int leader = Choice(std::max(1, std::min(count, 10)), place.id, 5);
    double zeal = 0;
    for (int slot = 0; slot < count; slot++) zeal += Rests(first + slot, when.season) ? 0 : Zeal(slot);
    const double total = UsualPoints(tier) * (0.61 + 0.78 * static_cast<double>(at) / steps);
    const double swing = 1.8 * Chance(place.id, when.season, 4) - 0.9, turn = 2 * std::numbers::pi;
    for (int slot = 0; slot < count; slot++) {
      const int64_t id = first + slot;
      Member member{.id = id,
                    .name = names[static_cast<size_t>((place.id * 37 + slot * 7) % static_cast<int64_t>(names.size()))],
                    .avatar = Choice(25, id, 6),
                    .level = 10 + Choice(60 * (tiers + 2 - tier), id, 7),
                    .user = id,
                    .club = place.id,
                    .leads = slot == leader,
                    .helpsToLead = slot != leader && slot % 10 == (leader + 4) % 10};
      if (!Rests(id, when.season)) {
        // They play at hours of their own, and bring what a level or a few are worth.
        double hours = std::clamp((when.day - std::floor(when.day) - 0.8 * Chance(id, 8)) / 0.2, 0.0, 1.0);
        double part = std::min(1.0, (std::floor(when.day) + hours) / 7);
        double done = std::clamp(part + swing * std::sin(turn * part) / turn, 0.0, 1.0);
        member.points = 10 * static_cast<int>(total * Zeal(slot) / zeal * done / 10 + Chance(id, when.season, 9));
      }
      member.isActive = !Rests(id, when.season) || !Rests(id, when.season - 1);
      member.lifetime = member.points + 50 * member.level;
      club.members.push_back(std::move(member));
    }
    for (const Member& member : club.members) club.points += member.points;
    std::ranges::stable_sort(club.members, std::greater(), &Member::points);
    race.push_back(std::move(club));
  }
  std::ranges::sort(race, {}, [](const Club& club) { return std::pair(-club.points, club.id); });
  for (size_t at = 0; at < race.size(); at++) race[at].rank = static_cast<int>(at) + 1;
  return race;
}

std::vector<League::Club> League::Tier(int tier) const { return Race(Places(), tier, now); }

League::Club League::Find(int64_t id) const {
  auto places = Places();
  auto place = std::ranges::find(places, id, &Place::id);
  if (place != places.end())
    for (Club& club : Race(places, place->tier, now))
      if (club.id == id) return std::move(club);
  return {};
}

std::vector<League::Club> League::Open() const {
  std::vector<Club> open;
  auto places = Places();
  for (int tier = tiers; tier > tiers - 6; tier--) {
    size_t taken = open.size();
    for (Club& club : Race(places, tier, now))
      if (club.IsOpen() && open.size() < taken + 4 && Chance(club.id, now.season, 10) < 0.5) open.push_back(std::move(club));
  }
  return open;
}

std::vector<League::Club> League::Named(const std::string& text) const {
  std::vector<Club> found;
  auto places = Places();
  for (int tier = bestTier; tier <= tiers; tier++)
    for (Club& club : Race(places, tier, now))
      if (found.size() < 25 && Strings::Lower(club.name).starts_with(Strings::Lower(text)))
        found.push_back(std::move(club));
  return found;
}

League::Member League::Myself() const {
  Json row = call.server.database.Find("SELECT * FROM league_member WHERE progression = ?", {progression});
  if (row.IsNull()) row = Json::Object({{"progression", progression}, {"player", call.player}, {"club", -1}});
  return Read(row);
}

void League::Introduce(const std::string& name, int avatar) {
  call.server.database.Run(
      "INSERT INTO league_member (progression, player, title, club, name, avatar) VALUES (?, ?, ?, -1, ?, ?)"
      " ON CONFLICT (progression) DO UPDATE SET name = excluded.name, avatar = excluded.avatar",
      {progression, call.player, call.title, name, avatar});
}

// What was earned for one club stays there only while the player does.
void League::Join(int64_t club) {
  call.server.database.Run(
      "INSERT INTO league_member (progression, player, title, club, avatar) VALUES (?, ?, ?, ?, 0)"
      " ON CONFLICT (progression) DO UPDATE SET club = excluded.club, points = 0",
      {progression, call.player, call.title, club});
}

void League::Leave() {
  call.server.database.Run("UPDATE league_member SET club = -1, points = 0 WHERE progression = ?", {progression});
}

void League::Earn(int points) {
  call.server.database.Run(
      "UPDATE league_member SET points = points + ?, lifetime = lifetime + ? WHERE progression = ?",
      {points, points, progression});
}

void League::Move(int64_t club, int tier, int named) {
  call.server.database.Run("INSERT OR REPLACE INTO league_club VALUES (?, ?, ?, ?)", {call.title, club, tier, named});
}

// Two clubs of each tier rise and four fall. So the best tier lacks two afterwards, and the last one has two too many:
// clubs to which no player belongs come and go.
void League::Close(int64_t season) {
  auto places = Places();
  auto named = [&](int64_t id) { return std::ranges::find(places, id, &Place::id)->named; };
  std::vector<Club> last;
  for (int tier = bestTier; tier <= tiers; tier++) {
    auto race = Race(places, tier, {season, 7});
    Tell(race, season);
    for (const Club& club : race) {
      if (club.rank <= 2 && tier > bestTier) Move(club.id, tier - 1, named(club.id));
      if (club.rank > 11 && tier < tiers) Move(club.id, tier + 1, named(club.id));
    }
    if (tier == tiers) last = std::move(race);
  }
  int64_t newest = std::ranges::max(places, {}, &Place::id).id;
  int left = 2;
  for (auto club = last.rbegin(); club != last.rend() && left > 0; ++club) {
    if (club->rank <= 2 || !Players(club->id).empty()) continue;
    Move(club->id, 0, 0);
    int free = 0;
    while (std::ranges::count(places, free, &Place::named)) free++;
    Place fresh{std::max<int64_t>(newest, tiers * clubsInTier) + 1, bestTier, free};
    newest = fresh.id;
    places.push_back(fresh);
    Move(fresh.id, fresh.tier, fresh.named);
    left--;
  }
  call.server.database.Run(
      "UPDATE league_member SET last = points, best = MAX(best, points), points = 0 WHERE title = ?", {call.title});
}

// Each player who brought a point has a prize, which stays until the next one.
void League::Tell(const std::vector<Club>& race, int64_t season) {
  Json ranks = Json::Array();
  for (const Club& club : race) ranks.Add(club.Write());
  for (const Club& club : race)
    for (size_t at = 0; at < club.members.size(); at++) {
      const Member& member = club.members[at];
      if (member.id >= firstBot) continue;
      call.server.database.Run("UPDATE league_member SET rank = ? WHERE progression = ?", {at + 1, member.id});
      if (member.points < 1) continue;
      Json rewards = Json::Object({{"season", season},
                                   {"reward", Prize(club.tier, club.rank)},
                                   {"promoted", club.rank <= 2 && club.tier > bestTier},
                                   {"demoted", club.rank > 11 && club.tier < tiers},
                                   {"last_rank", club.rank},
                                   {"last_tier", club.tier},
                                   {"last_points_multiplier", 1}});
      call.server.database.Run("UPDATE league_member SET result = ? WHERE progression = ?",
                               {Json::Object({{"season_rewards", rewards}, {"season_ranks", ranks}}).Write(), member.id});
    }
}

Json League::LastResult() const {
  Json result;
  Json::Parse(
      call.server.database.Find("SELECT result FROM league_member WHERE progression = ?", {progression})["result"].AsText(),
      result);
  return result;
}
