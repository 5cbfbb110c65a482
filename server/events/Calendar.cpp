/*
 * Works out which events run at this moment and what one player hears of them. Running joins the
 * events of the settings with those of the calendar's files and lets Begin start what is due, so
 * events begin when somebody asks and not by a timer. Entries passes them through IsTold, which
 * notes what the player has been told, and Personal, where an event's EventData adds the player's
 * own part. Report stores what a game has sent and answers with the entry made from it. Runs are
 * shared between players, while told events and reports belong to a progression.
 */
#include "server/events/Calendar.h"

#include <algorithm>

#include "engine/log/Log.h"
#include "engine/storage/Disk.h"
#include "engine/values/Strings.h"
#include "server/addresses/Users.h"

namespace {
constexpr int64_t day = 86400;
constexpr int64_t prizesWait = day / 2;  // after the end, for those who have won
constexpr int64_t forEver = 10000 * day;
constexpr int eventsBegin = 6;                             // the player level
constexpr int daysBetween = 3;                             // from one start to the next
constexpr int mostAtOnce = 10'000, mostInAll = 1'000'000;  // of what reports add up to
constexpr int firstId = 1000;                              // below are those of the settings

// `ends` closes the event itself and `expires` the time for prizes after it; until then the run is
// still listed.
const Database::Table runs(
    "CREATE TABLE IF NOT EXISTS event_run (id INTEGER PRIMARY KEY, type, begins, ends, expires, always)");
const Database::Table told(
    "CREATE TABLE IF NOT EXISTS event_told (progression, run, day, PRIMARY KEY (progression, run))");
const Database::Table reports(
    "CREATE TABLE IF NOT EXISTS event_report (progression, run, report, PRIMARY KEY (progression, run))");
const Database::Table firstStarts("CREATE TABLE IF NOT EXISTS event_first_start (time)");

// Repeats the rows of progression ?1 under ?2. Without them the copy would count as told of
// nothing.
const Users::GoesAlong copiedTold("INSERT INTO event_told SELECT ?2, run, day FROM event_told WHERE progression = ?1");
const Users::GoesAlong copiedReports(
    "INSERT INTO event_report SELECT ?2, run, report FROM event_report WHERE progression = ?1");

std::map<std::string, EventData>& Tellers() {
  // Being local, the map is made at its first use. EventData objects of other files may register
  // before this file's own static objects exist.
  static std::map<std::string, EventData> tellers;  // filled while static objects are made
  return tellers;
}

// By type, which is the file's name.
std::map<std::string, Json> Files(GameServer& server) {
  // Read anew at each call, so a changed file counts at once. A calendar folder beside the
  // settings file takes the place of the project's; the two are not mixed.
  std::map<std::string, Json> files;
  std::error_code none;
  std::filesystem::path folder = server.settings.File().parent_path() / "calendar";
  if (!std::filesystem::exists(folder, none)) folder = Disk::ProjectFolder() / "server/calendar";
  for (auto& file : std::filesystem::directory_iterator(folder, none)) {
    Json event;
    std::string complaint;
    if (file.path().extension() != ".json") continue;
    // A file that cannot be parsed costs a warning and its own event, and the others go on.
    if (!Json::Parse(Disk::Read(file.path()).value_or(""), event, &complaint, true))
      Log::Warning(file.path().string() + ": " + complaint);
    else if (!event["off"].AsBool())
      files[file.path().stem()] = event;
  }
  return files;
}
}  // namespace

EventData::EventData(const char* type, Tell tell, Keys keeps, const char* adds)
    : tell(tell), keeps(std::move(keeps)), adds(adds) {
  // Stores a copy, so the members must be set before. Of two with the same type the first one
  // stays, as emplace does not replace.
  Tellers().emplace(type, *this);
}

// `player` is looked up through `database`, so the header must go on declaring `database` first.
// It can be null, which IsTold and Personal check for.
Calendar::Calendar(Call& call)
    : call(call),
      database(call.server.database),
      player(Users::Find(database, call.player)),
      now(static_cast<int64_t>(call.time)) {}

int64_t Calendar::FirstStart() {
  Json first = database.Find("SELECT time FROM event_first_start");
  if (first.IsNull()) first = database.Find("INSERT INTO event_first_start VALUES (?) RETURNING time", {now});
  return first["time"].AsInteger();
}

// Its times count from the server's first start.
Json Calendar::FromSettings(const Json& written) {
  Json entry = Json::Object(written.Members());
  if (!entry.Has("start")) entry.Set("start", 0);
  // A game that has had the prizes of one run must know another.
  if (!entry.Has("timestamp")) entry.Set("timestamp", FirstStart() + entry["id"].AsInteger());
  // From seconds since the first start to seconds from now: a "start" of 86400 on a server that is
  // 100000 seconds old becomes -13600, so the event has begun.
  for (const char* key : {"start", "end", "expire"})
    if (entry[key].IsNumber()) entry.Set(key, entry[key].AsInteger() - (now - FirstStart()));
  if (entry["end"].IsNumber()) entry.Set("in_expire_interval", entry["end"].AsInteger() <= 0);
  return entry;
}

std::vector<Calendar::Run> Calendar::Running() {
  std::vector<Run> running;
  for (const Json& written : call.server.settings["events"].Items()) {
    Json entry = FromSettings(written);
    // Without "expire" the "end" decides, and without a number there the event never stops. Such a
    // Run keeps the struct's defaults, and its `always` lets it past IsTold without a check of
    // level or language.
    const Json& last = entry[entry.Has("expire") ? "expire" : "end"];
    if (entry["start"].AsInteger() <= 0 && (!last.IsNumber() || last.AsInteger() > 0)) running.push_back({entry});
  }
  if (!call.server.settings["calendar"].AsBool()) return running;

  auto files = Files(call.server);
  // Before the query, so that what begins now is already in its result.
  Begin(files);
  // Newest first, since IsTold allows one new event a day and gives it to the first that fits.
  for (const Json& run : database.Run("SELECT * FROM event_run WHERE expires > ? ORDER BY begins DESC, id", {now})) {
    auto file = files.find(run["type"].AsText());
    // A run whose file is gone or "off" stays in the table but is not listed. It shows again if
    // the file returns before the run expires.
    if (file == files.end()) continue;
    const Json& event = file->second;
    int level = event["level"].AsInt(eventsBegin);
    Json entry = Json::Object({{"id", run["id"]},
                               {"type", run["type"]},
                               {"name", run["type"]},
                               {"timestamp", run["begins"]},
                               {"start", run["begins"].AsInteger() - now},
                               {"end", run["ends"].AsInteger() - now},
                               {"expire", run["expires"].AsInteger() - now},
                               {"in_expire_interval", run["ends"].AsInteger() <= now},
                               {"unlock_level", level},
                               {"data", event["data"]}});
    running.push_back(
        {entry, run["begins"].AsInteger(), level, event["language"].AsText(), run["always"].AsInteger() != 0});
  }
  return running;
}

// The one that has not been on for the longest time comes first; of those that never were, the one for most players.
void Calendar::Begin(const std::map<std::string, Json>& files) {
  auto begin = [&](const std::string& type, int64_t length, bool always) {
    // An event begun at 10:25 counts from 10:00.
    int64_t start = now / 3600 * 3600, end = start + length;  // to end on a full hour, too
    const Json& days = files.at(type)["prize_days"];
    int64_t expires = end + (days.IsNull() ? prizesWait : days.AsInteger() * day);
    // The first id is max(1000, 0) + 1 = 1001, and later ones follow the highest in the table.
    database.Run(
        "INSERT INTO event_run (id, type, begins, ends, expires, always)"
        " SELECT max(?, ifnull(max(id), 0)) + 1, ?, ?, ?, ?, ? FROM event_run",
        {firstId, type, start, end, expires, always ? 1 : 0});
  };
  // Events without an end are left out, or starting one would put off the round.
  Json latest = database.Find("SELECT max(begins) AS begins FROM event_run WHERE NOT always");
  std::vector<std::tuple<int64_t, bool, int, std::string>> round;  // the last start, and what else decides
  for (auto& [type, event] : files) {
    Json last = database.Find("SELECT begins, expires FROM event_run WHERE type = ? ORDER BY begins DESC", {type});
    // Still on, or still giving prizes: a type has no second run before the last has expired.
    if (!last.IsNull() && last["expires"].AsInteger() > now) continue;
    // Begun here, ahead of the check of the days below, so these do not wait for the round.
    if (event["always"].AsBool())
      begin(type, forEver, true);
    else
      round.emplace_back(last["begins"].AsInteger(), !event["first"].AsBool(), event["level"].AsInt(eventsBegin), type);
  }
  // Counted in whole days: after a start at any hour of day 100 the next comes on day 103. Where
  // none has begun yet the sum is 0, and the round starts at once.
  if (latest["begins"].AsInteger(-daysBetween * day) / day + daysBetween > now / day) return;
  // Earliest last start first, and false sorts before true, which is why "first" is stored turned
  // round. Then the lower level goes ahead, and at last the name.
  std::ranges::sort(round);
  for (auto& [last, isLater, level, type] : round) {
    // A file that asks for nine days gets five, and one that asks for a single day gets two.
    begin(type, std::clamp(files.at(type)["days"].AsInt(3), 2, 5) * day, false);
    if (level <= eventsBegin && !files.at(type).Has("language")) return;  // others never run alone
  }
}

// A player hears of one new event a day: who has been away meets one window, not three.
bool Calendar::IsTold(const Run& run) {
  if (run.always) return true;
  Json record;
  Json::Parse(player["record"].AsText(), record);
  int level = 0;
  Strings::Parse(record["level"].ToText(), level);
  if (player.IsNull() || level < run.level) return false;
  if (!run.language.empty() && run.language != call.query["language"].AsText("en")) return false;

  const Json &progression = player["progression"], &id = run.entry["id"];
  // Once told, an event stays in the player's list through its prize time, as long as level and
  // language fit.
  if (!database.Find("SELECT 1 FROM event_told WHERE progression = ? AND run = ?", {progression, id}).IsNull())
    return true;
  int64_t today = now / day;
  // Nobody hears of an event for the first time after its end, nor of a second new one on the same
  // day. Of three that run, a returning player gets the newest today and another on a later day,
  // if it is still on.
  if (run.entry["in_expire_interval"].AsBool() ||
      !database.Find("SELECT 1 FROM event_told WHERE progression = ? AND day >= ?", {progression, today}).IsNull())
    return false;
  database.Run("INSERT INTO event_told VALUES (?, ?, ?)", {progression, id, today});
  return true;
}

Json Calendar::LastReport(const std::string& id) {
  // The run is asked for as text, just as Report writes it. The columns have no type, and SQLite
  // does not take a text and a number for equal.
  Json report, stored = database.Find("SELECT report FROM event_report WHERE progression = ? AND run = ?",
                                      {player["progression"], id});
  Json::Parse(stored["report"].AsText(), report);
  return report;
}

Json Calendar::Personal(Json entry) {
  auto tell = Tellers().find(entry["type"].AsText());
  if (tell == Tellers().end() || player.IsNull()) return entry;
  // `tell` adds to an object of its own, made from the event's data, which is then put back into
  // the entry.
  Json data = Json::Object(entry["data"].Members());
  tell->second.tell(call, entry, LastReport(entry["id"].ToText()), data);
  entry.Set("data", data);
  return entry;
}

Json Calendar::Entries() {
  Json entries = Json::Array();
  for (Run& run : Running())
    if (IsTold(run)) entries.Add(Personal(run.entry));
  return entries;
}

int64_t Calendar::UntilNext() {
  Json latest = database.Find("SELECT max(begins) AS begins FROM event_run WHERE NOT always");
  // The same count as in Begin: after a start on day 100, the seconds left until day 103 begins.
  return latest["begins"].IsNull() ? -1 : (latest["begins"].AsInteger() / day + daysBetween) * day - now;
}

Json Calendar::Report(const std::string& id, const Json& report) {
  for (Run& run : Running()) {
    // Goes by what runs, not by what the player has been told.
    if (run.entry["id"].ToText() != id) continue;
    auto teller = Tellers().find(run.entry["type"].AsText());
    if (teller == Tellers().end()) return run.entry;
    auto& [tell, keeps, adds] = teller->second;
    // Read just for events that add up. For the others it stays null, so a key missing from the
    // new report is dropped and not carried over.
    const Json before = adds ? LastReport(id) : Json();
    Json kept = Json::Object();
    for (const char* key : keeps)
      if (const Json& value = report.Has(key) ? report[key] : before[key]; !value.IsNull()) kept.Set(key, value);
    // A report brings between 0 and 10,000 and cannot take anything away: 500 before and 20,000
    // reported make 10,500. The sum stops at a million.
    if (adds)
      kept.Set(adds, std::min(before[adds].AsInt() + std::clamp(report[adds].AsInt(), 0, mostAtOnce), mostInAll));
    // Must come before Personal, which reads the report back from the table for its answer.
    database.Run("REPLACE INTO event_report VALUES (?, ?, ?)", {player["progression"], id, kept.Write()});
    return Personal(run.entry);
  }
  return nullptr;
}
