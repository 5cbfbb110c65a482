/*
 * Keeps the chat and news of one club in the database, and lets members who are not players take
 * part in it. Say and Happened store a line at once and may add a reply whose time lies a little
 * ahead; Chat shows a line when its time has come. Before reading, Chat lets Chatter make up the
 * remarks that have fallen due, with Claims naming what is true of the club at such a moment.
 * Replies and news are stored as an occasion with its values, and Fill puts them into words when
 * somebody reads. Rows belong to a title and a club.
 */
#include "server/clubs/Talk.h"

#include <cmath>
#include <map>

#include "engine/values/Strings.h"
#include "server/GameServer.h"

using Crowd::Choice, Crowd::day, Crowd::hour;

namespace {
// `what` is "said" for what a player has written, an occasion of chat.txt for the others, or news.
const Database::Table lines(
    "CREATE TABLE IF NOT EXISTS league_line (id INTEGER PRIMARY KEY, title, club, at, speaker, what, text, info)");
const Database::Table byClub("CREATE INDEX IF NOT EXISTS league_lines ON league_line (title, club)");
// `until` is the moment up to which Chatter has already made up remarks.
const Database::Table talked(
    "CREATE TABLE IF NOT EXISTS league_talked (title, club, until, PRIMARY KEY (title, club))");

// How often each thing has been said in a club, also by lines that are gone.
const Database::Table turns(
    "CREATE TABLE IF NOT EXISTS league_turn (title, club, what, count, PRIMARY KEY (title, club, what))");

// Both how many lines of a kind Write leaves in the table and how many one reading gives.
constexpr int longest = 100;
constexpr int atOnce = 10;      // lines of one player in as many seconds
constexpr double rest = 600;    // between two answers
constexpr int largeGift = 150;  // coins

struct News {
  const char *what, *english, *spanish;
};
constexpr News news[] = {{"joined", "has joined the club", "se ha unido al club"},
                         {"left", "has left the club", "ha dejado el club"},
                         {"gave", "gave {coins} coins", "ha dado {coins} monedas"},
                         {"level", "The club has reached level {level}", "El club ha llegado al nivel {level}"},
                         {"multiplier", "raised the points to ×{factor}", "ha subido los puntos a ×{factor}"}};
// In SQL this is 1 or 0, so Write can compare it with a bound number. Its names must be those of
// the table above, or NewsOf and the queries would sort the same line differently.
const std::string isNews = "(what IN ('joined', 'left', 'gave', 'level', 'multiplier'))";
// Null for whatever is not news. The pointer leads into the constant table, so it stays valid.
const News* NewsOf(const std::string& what) {
  auto found = std::ranges::find(news, what, [](const News& each) { return std::string(each.what); });
  return found == std::end(news) ? nullptr : found;
}

// The ways to say something.
std::vector<std::string> Phrases(const std::string& occasion, bool spanish) {
  // A line of chat.txt is the occasion, a tab, the language, a tab and the phrase. The tab after
  // the occasion keeps it from matching a longer one that begins alike.
  std::vector<std::string> found;
  const std::string head = occasion + (spanish ? "\tes\t" : "\ten\t");
  for (const std::string& line : Crowd::Lines("chat.txt"))
    if (line.starts_with(head)) found.push_back(line.substr(head.size()));
  return found;
}

// Signs become blanks and the text gets one at either end, so that whole words match and parts of
// words do not: "Hi!" has "hi", "this" has not. The words must be given in lower case, as the text
// is turned into it.
bool Has(const std::string& text, std::initializer_list<const char*> words) {
  std::string plain = " ";
  for (char sign : Strings::Lower(text))
    plain += std::string_view(",.!?¡¿:;'\"").find(sign) == std::string_view::npos ? sign : ' ';
  plain += " ";
  return std::ranges::any_of(
      words, [&](const char* word) { return plain.find(" " + std::string(word) + " ") != std::string::npos; });
}
// The order of the tests decides: "Are you a bot?" is "real" and not "question", "hello?" is a
// "question", and "bot" without a question mark is an "answer".
std::string Kind(const std::string& text) {
  const bool asks = text.find('?') != std::string::npos;
  if (asks && Has(text, {"real",     "reales",    "bot",     "bots",   "robot",  "robots",  "human",
                         "humans",   "humano",    "humanos", "people", "person", "persona", "personas",
                         "computer", "ordenador", "ai",      "ia",     "fake",   "npc",     "npcs"}))
    return "real";
  if (asks) return "question";
  return Has(text, {"hi", "hello", "hey", "hola", "buenas", "buenos", "morning", "evening"}) ? "hello" : "answer";
}
}  // namespace

// Adds the line, then trims its own kind, news or talk, to the newest hundred, so that much chat
// cannot push out the news. The speaker's id goes into `info`, where Say counts by it and Chat
// reads it.
void Talk::Write(double time, const League::Member& speaker, const std::string& what, const std::string& text,
                 Json values) {
  Database& database = call.server.database;
  values.Set("by", speaker.id);
  database.Run("INSERT INTO league_line (title, club, at, speaker, what, text, info) VALUES (?, ?, ?, ?, ?, ?, ?)",
               {call.title, club, time, speaker.name, what, text, values.Write()});
  // Nobody is shown more of either kind.
  database.Run(("DELETE FROM league_line WHERE id IN (SELECT id FROM league_line WHERE title = ? AND club = ? AND " +
                isNews + " = ? ORDER BY at DESC, id DESC LIMIT -1 OFFSET ?)")
                   .c_str(),
               {call.title, club, NewsOf(what) ? 1 : 0, longest});
}

// How often a club has heard that before.
int64_t Talk::Turn(const std::string& what) {
  // The first call for a `what` stores the number of its lines in the table; later calls add one,
  // so the count goes on when Write drops old lines. Something that is no line's `what`, such as
  // "said by 7", gives 0, 1, 2 and so on.
  return call.server.database
      .Find(
          "INSERT INTO league_turn SELECT ?1, ?2, ?3, COUNT(*) FROM league_line WHERE title = ?1 AND club = ?2 AND"
          " what = ?3 ON CONFLICT DO UPDATE SET count = count + 1 RETURNING count",
          {call.title, club, what})["count"]
      .AsInteger();
}

// One of those who have time, but never the one it is about.
bool Talk::SomebodyWrites(double time, const std::string& about, const std::string& what, Json values) {
  // The club as it stands at that time, which lies a little ahead for a reply and in the past for
  // a remark.
  League::Club here = league.Find(club, time);
  std::erase_if(here.members, [&](const League::Member& member) {
    return member.IsPlayer() || !member.isActive || member.name == about;
  });
  // Leaves before Turn is asked, so that a line nobody writes uses up no phrase.
  if (here.members.empty()) return false;
  // Sorted by name, so that the pick does not hang on the order in which the league lists its
  // members.
  std::ranges::sort(here.members, {}, &League::Member::name);
  if (!about.empty()) values.Set("name", about);
  values.Set("club", here.charter.name);
  values.Set("turn", Turn(what));
  const int at = Choice(static_cast<int>(here.members.size()), club, static_cast<int64_t>(time));
  Write(time, here.members[static_cast<size_t>(at)], what, "", values);
  return true;
}

// With nine lines in the last ten seconds a tenth is still taken; the eleventh is refused before
// anything is stored or counted.
bool Talk::Say(const League::Member& player, const std::string& text) {
  Database& database = call.server.database;
  const Json lately = database.Find(
      "SELECT COUNT(*) AS count FROM league_line WHERE title = ? AND club = ? AND what = 'said' AND at > ?"
      " AND info ->> 'by' = ?",
      {call.title, club, call.time - atOnce, player.id});
  if (lately["count"].AsInt() >= atOnce) return false;
  Write(call.time, player, "said", text, Json::Object());
  const std::string kind = Kind(text);
  // Turn gives 0 for a player's first line, so the first, third and fifth may be answered, the
  // second and fourth not. It is asked for each accepted line, so "real" questions move the count
  // on as well.
  const bool hasTurn = Turn("said by " + std::to_string(player.id)) % 2 == 0;
  // The time has no upper bound here, so a reply that is still to come counts as well, and two
  // quick lines do not get two. "real" is not in the list: such a reply does not silence the
  // others.
  bool answered = !database
                       .Find(
                           "SELECT 1 FROM league_line WHERE title = ? AND club = ? AND at > ?"
                           " AND what IN ('hello', 'question', 'answer')",
                           {call.title, club, call.time - rest})
                       .IsNull();
  // Whoever asks whether the others are people always hears the truth.
  if (kind == "real" || (hasTurn && !answered))
    SomebodyWrites(call.time + 20 + Choice(70, club, static_cast<int64_t>(call.time)), player.name, kind,
                   Json::Object());
  return true;
}

// The news is written in any case; a reply follows for a new member or a large gift, so 150 coins
// are thanked for and 149 are not. The reply gets the same values, so that its phrase can name
// them.
void Talk::Happened(const League::Member& who, const std::string& what, Json values, double time) {
  if (time < 0) time = call.time;
  Write(time, who, what, "", values);
  // From 20 to 89 seconds later, as in Say; the extra 1 makes this a draw of its own.
  const double soon = time + 20 + Choice(70, club, static_cast<int64_t>(time), 1);
  if (what == "joined") SomebodyWrites(soon, who.name, "welcome", values);
  if (what == "gave" && values["coins"].AsInt() >= largeGift) SomebodyWrites(soon, who.name, "thanks", values);
}

// Some three lines a day, at hours of their own; nobody makes up for more than two days.
void Talk::Chatter(const League::Club& here) {
  Database& database = call.server.database;
  double until =
      database.Find("SELECT until FROM league_talked WHERE title = ? AND club = ?", {call.title, here.id})["until"]
          .AsDouble();
  // A club that was last read a week ago begins two days back, not seven.
  until = std::max(until, call.time - 2 * day);
  // Starts with the day that `until` lies in, as some of that day's remarks may still be due.
  for (double morning = std::floor(until / day) * day; morning < call.time; morning += day)
    for (int order = 0; order < 3; order++) {
      // With a Chance of 0.5 the three fall at 10, 15 and 20 o'clock. The draw is made from club,
      // day and number, not from the moment of the call, so a later call finds the same times and
      // the check against `until` keeps a remark from being made twice.
      double time = morning + (8 + 5 * order + 4 * Crowd::Chance(here.id, static_cast<int64_t>(morning), order)) * hour;
      if (time > until && time <= call.time) Remark(time, order);
    }
  // Stored after the loop has used the old value; the next call takes up from here.
  database.Run("INSERT OR REPLACE INTO league_talked VALUES (?, ?, ?)", {call.title, here.id, call.time});
}

// All that is true at that moment, and worth a word. How the clubs stood is known only as long as no player has done
// anything since.
std::vector<Talk::Claim> Talk::Claims(double time) const {
  std::vector<Claim> claims;
  if (league.LastDeed() >= time) return claims;
  const Crowd::Moment when = Crowd::Moment::At(time);
  const League::Club here = league.Find(club, time);
  const Json rank = Json::Object({{"rank", here.rank}});
  if (when.day < 1) {
    claims.emplace_back("start", Json::Object());
    const Json result = league.LastResult(), ended = result["season_rewards"];
    const auto clubs = result["season_ranks"].Items();
    // The last result counts if it is of the season just before and this club was in it. Otherwise
    // the club would speak of an older season or of somebody else's.
    if (ended["season"].AsInteger() == when.season - 1 &&
        std::ranges::any_of(clubs, [this](const Json& each) { return each["id"].AsInteger() == club; }))
      claims.emplace_back(ended["promoted"].AsBool()  ? "promoted"
                          : ended["demoted"].AsBool() ? "relegated"
                                                      : "staying",
                          Json::Object({{"tier", here.tier}}));
  }
  // The last of the season's seven days: at day 6.5 there are 12 hours left to tell of, at 6.95
  // just one whole hour, and nothing is said.
  if (const int hours = static_cast<int>((7 - when.day) * 24); when.day > 6 && hours >= 2)
    claims.emplace_back("ending", Json::Object({{"hours", hours}, {"rank", here.rank}}));
  if (when.day > 1 && here.rank == 1) claims.emplace_back("first", Json::Object());
  if (when.day > 1 && here.rank > 1) {
    // The club one rank above: rank 3 finds rank 2 at index 1. Rank 1 must not get here, as its
    // index would lie below zero.
    const League::Club rival = league.Tier(here.tier, time)[static_cast<size_t>(here.rank) - 2];
    // What is still needed to be one point ahead, counted before the multiplier: with 1000 points
    // against 900 and a multiplier of 1.5 it is 101 / 1.5, rounded up to 68.
    const Decimal gap = ((Decimal(rival.FinalPoints()) + 1 - here.FinalPoints()) / here.multiplier).Ceiling();
    if (gap >= 2 && gap <= 300)
      claims.emplace_back("close", Json::Object({{"gap", static_cast<int>(gap)}, {"rival", rival.charter.name}}));
  }
  if (when.day > 2) {
    // After day 2, the same hour yesterday still lies in this season and past its first day. A
    // lower number is a better rank; a club that has climbed to the top has "first" for that.
    const int yesterday = league.Find(club, time - day).rank;
    if (here.rank < yesterday && here.rank > 1) claims.emplace_back("climbing", rank);
    if (here.rank > yesterday) claims.emplace_back("falling", rank);
    // Takes the first member for the best, so it relies on Find putting the one with the most
    // points there.
    if (!here.members.empty() && here.members[0].points >= 100)
      claims.emplace_back("best", Json::Object({{"best", here.members[0].name}, {"points", here.members[0].points}}));
  }
  return claims;
}

// A draw above 0.8 speaks of the time of day and one below 0.5 of a claim. Whatever lies between
// gives plain "words", and so does a moment without claims.
void Talk::Remark(double time, int order) {
  const auto second = static_cast<int64_t>(time);
  const double hours = std::fmod(time / hour, 24), chance = Crowd::Chance(club, second, 2);
  Claim claim{"words", Json::Object()};
  if (chance > 0.8) {
    // The third remark of a day is "night" at 21.5 hours and "evening" at 20.5, which is why the
    // hour is tested before the order.
    claim.first = order == 0 ? "morning" : hours >= 21 ? "night" : order == 2 ? "evening" : "words";
  } else if (chance < 0.5) {
    const std::vector<Claim> claims = Claims(time);
    if (!claims.empty()) claim = claims[static_cast<size_t>(Choice(static_cast<int>(claims.size()), club, second, 3))];
  }
  // The name under "best" keeps that member from praising itself. Other claims have none, so
  // nobody is left out.
  SomebodyWrites(time, claim.second["best"].AsText(), claim.first, claim.second);
}

std::string Talk::Fill(const Json& line) const {
  // The query goes before the body, and whatever is not "es" gets English.
  const bool spanish = call.query["language"].AsText(call.body["language"].AsText()) == "es";
  const std::string what = line["what"].AsText();
  Json values;
  Json::Parse(line["info"].AsText(), values);
  std::string text;
  if (const News* told = NewsOf(what)) {
    text = spanish ? told->spanish : told->english;
  } else {
    auto phrases = Phrases(what, spanish);
    if (phrases.empty()) return "";
    // They take turns, so that nobody reads the same one again soon. Each club begins with another.
    const auto many = static_cast<int64_t>(phrases.size());
    // With five phrases and a Choice of 3, the turns 0, 1 and 2 give the phrases at 3, 4 and 0.
    text = phrases[static_cast<size_t>((Choice(static_cast<int>(many), club, 4) + values["turn"].AsInteger()) % many)];
  }
  // A value whose name does not stand in braces in the text changes nothing, so `by` and `turn`
  // may stay among them.
  for (auto& [key, value] : values.Members()) {
    std::string shown = value.ToText();
    if (key == "rank" && !spanish) shown += shown == "1" ? "st" : shown == "2" ? "nd" : shown == "3" ? "rd" : "th";
    if (key == "factor" && spanish) shown = Strings::Replace(shown, ".", ",");
    text = Strings::Replace(text, "{" + key + "}", shown);
  }
  // {time} comes with its unit, such as "12 hours", where {hours} gets the bare number.
  if (values.Has("hours"))
    text = Strings::Replace(text, "{time}", values["hours"].ToText() + (spanish ? " horas" : " hours"));
  if (values.Has("tier")) text = Strings::Replace(text, "{tier}", League::TierName(values["tier"].AsInt(), spanish));
  return text;
}

Json Talk::Chat() {
  // Must come before the query, so that remarks due by now are in the answer. A club that is not
  // found has the id 0 and gets none.
  if (League::Club here = league.Find(club); here.id) Chatter(here);
  Json chat = Json::Array(), speakers = Json::Array();
  // The inner query takes the newest hundred that are due, and the outer one turns them round,
  // oldest first. Who left and who gave is told in Log, not here.
  auto found = call.server.database.Run(
      "SELECT * FROM (SELECT * FROM league_line WHERE title = ? AND club = ? AND at <= ? AND what NOT IN ('left', "
      "'gave')"
      " ORDER BY at DESC, id DESC LIMIT ?) ORDER BY at, id",
      {call.title, club, call.time, longest});
  // Each pass adds one item to both arrays, so the same index means the same line in `chat` and
  // `speakers`.
  for (const Json& line : found) {
    const std::string speaker = line["speaker"].AsText();
    if (line["what"] == "said")
      chat.Add(speaker + ":" + line["text"].AsText());
    else if (NewsOf(line["what"].AsText()))
      chat.Add("|" + std::string(Strings::Trim(speaker + " " + Fill(line))));
    else
      chat.Add(speaker + ":" + Fill(line));
    Json info;
    Json::Parse(line["info"].AsText(), info);
    speakers.Add(info["by"]);
  }
  return Json::Object({{"success", true}, {"chat", chat}, {"speakers", speakers}});
}

// Makes up no remarks, unlike Chat, and gives the newest news first. The sign between name and
// news is there even where the name is empty.
Json Talk::Log() const {
  Json log = Json::Array();
  const std::string sql = "SELECT * FROM league_line WHERE title = ? AND club = ? AND at <= ? AND " + isNews +
                          " ORDER BY at DESC, id DESC LIMIT ?";
  for (const Json& line : call.server.database.Run(sql.c_str(), {call.title, club, call.time, longest}))
    log.Add(line["speaker"].AsText() + "|" + Fill(line));
  return log;
}

// Counts and `until` go with the lines: the phrases begin their round again, and the next Chat
// makes up remarks for the last two days.
void Talk::Forget() {
  for (const char* sql : {"DELETE FROM league_line WHERE title = ? AND club = ?",
                          "DELETE FROM league_talked WHERE title = ? AND club = ?",
                          "DELETE FROM league_turn WHERE title = ? AND club = ?"})
    call.server.database.Run(sql, {call.title, club});
}
