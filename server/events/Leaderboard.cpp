/*
 * Builds the event's board from 99 invented rivals and, once they have pears, the player. Tell
 * takes the length and the time passed from the entry, Others turns them and the event's id into a
 * sorted list, and Tell then puts the player's row in. No rival is stored: the id seeds the draws,
 * so with the same id and length each request gets the same rivals, only further on. The number
 * and order of draws must therefore not depend on the time passed.
 */
#include <algorithm>
#include <array>

#include "engine/values/Random.h"
#include "server/events/Calendar.h"

namespace {
constexpr int64_t hour = 3600, day = 24 * hour;
constexpr int others = 99;

constexpr std::array names = {
    "Adela",   "Aino",    "Alba",    "Alvar",   "Amira", "Anouk",   "Anton",  "Arlo",   "Astrid", "Aurora", "Bastian",
    "Beatriz", "Benji",   "Berta",   "Bram",    "Bruno", "Camille", "Carmen", "Casper", "Cleo",   "Clara",  "Cosmo",
    "Dahlia",  "Dario",   "Delia",   "Dora",    "Edda",  "Elio",    "Elsa",   "Emeka",  "Enzo",   "Esme",   "Estela",
    "Fabio",   "Fern",    "Finn",    "Flora",   "Frida", "Gaspar",  "Gita",   "Greta",  "Gus",    "Hana",   "Hazel",
    "Henrik",  "Hugo",    "Ida",     "Ilse",    "Imani", "Ines",    "Iris",   "Ivo",    "Jade",   "Jana",   "Jonas",
    "Julieta", "Juniper", "Kai",     "Karim",   "Keiko", "Lars",    "Leire",  "Leo",    "Lina",   "Lola",   "Lucia",
    "Luka",    "Mabel",   "Mara",    "Marisol", "Mateo", "Milo",    "Mina",   "Mirela", "Nadia",  "Nico",   "Nora",
    "Nuri",    "Odette",  "Olga",    "Oskar",   "Otto",  "Paavo",   "Paloma", "Pavel",  "Petra",  "Pilar",  "Quentin",
    "Rafael",  "Renata",  "Rosalie", "Ruben",   "Sanne", "Selma",   "Silas",  "Sol",    "Stella", "Sven",   "Tallulah",
    "Tamar",   "Tessa",   "Theo",    "Tobias",  "Uma",   "Vera",    "Viggo",  "Wilma",  "Xenia",  "Yara",   "Zoe"};

// Others takes a different name for each rival by index, so a shorter list would be read past its
// end.
static_assert(names.size() >= others);

struct Other {
  std::string name;
  int avatar, pears;
};

// Who plays along, and how far they are, follows from the event and the time alone.
std::vector<Other> Others(int64_t event, int64_t length, int64_t passed) {
  Random chance(static_cast<uint64_t>(event));
  auto who = names;
  chance.Shuffle(who);
  std::vector<Other> all;
  for (int i = 0; i < others; i++) {
    // With the random factor at 1, place 0 earns 430 a day, place 10 about 185 and place 98 about
    // 2. Dividing by 105 keeps the last factor at 7/105, above zero.
    auto place = static_cast<float>(i);
    // A few can't stop, most play a level now and then.
    float aDay = 430 / (1 + 0.11f * place) * (1 - place / 105) * chance.Range(0.94f, 1.06f);
    int avatar = chance.Range(0, 25);
    int64_t countedAt = chance.Range(0, static_cast<int>(hour));
    // The loop draws for the whole event and adds to played only what lies before now, so pears
    // never fall. With half the effort done, 430 a day over 7 days gives about 1505 of 3010. The
    // 0.01 prevents a division by zero if all draws are rests.
    float played = 0, total = 0.01f;
    for (int64_t at = countedAt; at < length; at += hour) {
      float effort = std::max(chance.Range(-1.0f, 1.0f), 0.0f);  // they rest, too
      total += effort;
      if (at < passed) played += effort;
    }
    float pears = aDay * static_cast<float>(length) / static_cast<float>(day) * played / total;
    all.push_back({who[static_cast<size_t>(i)], avatar, static_cast<int>(pears)});
  }
  std::ranges::stable_sort(all, std::greater(), &Other::pears);
  return all;
}

// Both ends of a tier belong to it, the first match counts, and a rank outside all tiers wins 0.
int PrizeOf(int rank, const Json& tiers) {
  for (const Json& tier : tiers.Items())
    if (tier["min"].AsInt() <= rank && rank <= tier["max"].AsInt()) return tier["rew"].AsInt();
  return 0;
}

void Tell(Call&, const Json& entry, const Json& report, Json& data) {
  // Times count from now, so a start of -2 days means that two days have passed.
  int64_t start = entry["start"].AsInteger(),
          length = std::clamp(entry["end"].AsInteger(7 * day) - start, hour, 14 * day);
  auto all = Others(entry["id"].AsInteger(), length, -start);
  int pears = report["pears"].AsInt();
  bool plays = pears > 0;  // nobody is on the board for nothing
  // A tie goes to the player: with 40 pears against 50, 40 and 40 the rank is 2. Behind everybody
  // it is 100.
  auto own = std::ranges::find_if(all, [&](const Other& other) { return other.pears <= pears; });
  int rank = static_cast<int>(own - all.begin()) + 1;

  Json board = Json::Array();
  auto add = [&](int stats, Json row) {
    row.Set("rank", static_cast<int>(board.Count()) + 1);
    row.Set("stats", stats);
    board.Add(row);
  };
  // The end is visited too, because a player in last place is added there.
  for (auto other = all.begin();; other++) {
    if (plays && other == own) add(pears, Json::Object());  // the game knows who that is
    if (other == all.end()) break;
    add(other->pears, Json::Object({{"membership", Json::Object({{"name", other->name}, {"avatar", other->avatar}})}}));
  }
  data.Set("leaderboard", board);
  data.Set("pears", pears);
  if (report["rewarded"].AsBool()) data.Set("rewarded", true);
  if (!plays) return;
  data.Set("rank", rank);
  data.Set("index", rank);
  if (!entry["in_expire_interval"].AsBool()) return;
  data.Set("final_rank", rank);
  data.Set("final_reward", PrizeOf(rank, data["economy"]["value"]));
}

const EventData leaderboard("Leaderboard", Tell, {"rewarded"}, "pears");
}  // namespace
