/*
 * Keeps the stars of each day's two periods, "m" and "e", and the animals won, and reports them to
 * the game. Read and Report first settle whose progression is meant and which date the player has.
 * Both answer through Reply, so a report brings back the whole month as it stands afterwards. The
 * statements given to Users copy the rows of both tables from one progression to another.
 */
#include "engine/values/DateTime.h"
#include "engine/values/Strings.h"
#include "server/addresses/Users.h"

// The stars of daily challenges and the animals won with them. They belong to a progression, as coins do.
namespace {
const Database::Table stars(
    "CREATE TABLE IF NOT EXISTS daily_stars (progression, month, day, period, stars,"
    " PRIMARY KEY (progression, month, day, period))");
const Database::Table animals(
    "CREATE TABLE IF NOT EXISTS daily_animal (progression, name, PRIMARY KEY (progression, name))");
const Users::GoesAlong copiedStars(
    "INSERT INTO daily_stars SELECT ?2, month, day, period, stars FROM daily_stars WHERE progression = ?1");
// The order matters: the collection is listed by rowid, so the copies must be inserted in the
// order in which the animals were won.
const Users::GoesAlong copiedAnimals(
    "INSERT INTO daily_animal SELECT ?2, name FROM daily_animal WHERE progression = ?1 ORDER BY rowid");

// The player's own date: a month ends when it does there.
DateTime Today(const Call& call, const Json& timezone) {
  int hours = 0;
  // Whole hours only. A zone that is missing or can't be read is refused too, rather than taken as
  // 0.
  if (!Strings::Parse(timezone.ToText(), hours) || hours < -12 || hours > 14)
    throw Refusal(400, "there is no such zone");
  // At 23:00 UTC on 31 January a player at +2 already has 1 February, and with it a new month.
  return DateTime(1970, 1, 1).AddSeconds(call.time + hours * 3600).Date();
}

// Such as 2024-03. Rows are stored and looked up by this text, so changing the format would hide
// the old ones.
std::string Month(const DateTime& day) { return day.ToText("yyyy-MM"); }

Json Progression(Call& call, const Json& user) {
  // Has to come first: the progression is that of the session, whatever user was sent.
  Users::CheckOwn(call, user);
  return Users::Progression(call);
}

Json Reply(Call& call, const Json& progression, const DateTime& today) {
  Json days = Json::Object(), collection = Json::Array();
  for (const Json& row :
       call.server.database.Run("SELECT day, period, stars FROM daily_stars WHERE progression = ? AND month = ?",
                                {progression, Month(today)})) {
    // Both periods of a day belong in one object, so what is there is taken out, extended and put
    // back. Rows for "m" and "e" of day 5 give {"5": {"m": 3, "e": 2}}.
    Json day = Json::Object(days[row["day"].ToText()].Members());
    day.Set(row["period"].AsText(), row["stars"]);
    days.Set(row["day"].ToText(), day);
  }
  for (const Json& row :
       call.server.database.Run("SELECT name FROM daily_animal WHERE progression = ? ORDER BY rowid", {progression}))
    collection.Add(row["name"]);
  return Json::Object({{"success", true},
                       {"economy", call.server.settings.DailyChallenge(call.title)},
                       {"month_data", days},
                       {"zoo_tile_data", Json::Object({{"collection", collection}})}});
}

Answer Read(Call& call) {
  return Reply(call, Progression(call, call.query["user_id"]), Today(call, call.query["timezone"]));
}

// What developers ask for, to see what comes of it.
void Hack(Call& call, const Json& progression, const DateTime& today) {
  Database& database = call.server.database;
  int filled = call.body["hack_month_stars"].AsBool() ? today.Day() : call.body["fill_stars"].AsInt();
  // Goes back from today and stops at the first: on the 10th, 3 fills days 10, 9 and 8, and 20
  // fills all ten.
  for (int day = today.Day(); day > std::max(0, today.Day() - filled); day--)
    for (const char* period : {"m", "e"})
      if (day < today.Day() || *period == 'm')  // this evening may still be to come
        database.Run("INSERT OR REPLACE INTO daily_stars VALUES (?, ?, ?, ?, 3)",
                     {progression, Month(today), day, period});
  // After the filling, so when both are asked for no stars remain. It clears all months, not just
  // this one.
  if (call.body["reset_progress"].AsBool())
    database.Run("DELETE FROM daily_stars WHERE progression = ?", {progression});
  if (call.body["reset_month_tile"].AsBool())
    database.Run("DELETE FROM daily_animal WHERE rowid = (SELECT max(rowid) FROM daily_animal WHERE progression = ?)",
                 {progression});
  if (!call.body["hack_collection"].AsBool()) return;
  for (const char* animal : {"Monkey", "Rabbit", "Ant", "Snake", "Beaver", "Snail", "Flamingo", "Woodpecker", "Horse"})
    database.Run("INSERT OR IGNORE INTO daily_animal VALUES (?, ?)", {progression, animal});
}

// Each level keeps its best result, so one that arrives twice does no harm.
Answer Report(Call& call) {
  Json progression = Progression(call, call.body["user_id"]);
  DateTime today = Today(call, call.body["timezone"]);
  // A report may bring a result, an animal, both or neither.
  if (call.body.Has("day")) {
    // Missing stars become -1 and are refused below, so they don't pass for a result of 0.
    int day = call.body["day"].AsInt(), won = call.body["stars"].AsInt(-1);
    std::string period = call.body["period"].AsText();
    // The row gets the current month, so a day after today can't be meant. A result from the 31st
    // that arrives on the 1st is refused.
    if (day < 1 || day > today.Day() || won < 0 || won > 3 || (period != "m" && period != "e"))
      throw Refusal(400, "a result has a past day, a period and up to three stars");
    call.server.database.Run(
        "INSERT INTO daily_stars VALUES (?, ?, ?, ?, ?) ON CONFLICT DO UPDATE SET stars = max(stars, excluded.stars)",
        {progression, Month(today), day, period, won});
  }
  if (const Json& animal = call.body["current_month_tile"]; !animal.IsNull()) {
    if (!animal.IsText() || animal.AsText().empty() || animal.AsText().size() > 50)
      throw Refusal(400, "an animal has a name");
    // An animal that is already there keeps its place in the collection.
    call.server.database.Run("INSERT OR IGNORE INTO daily_animal VALUES (?, ?)", {progression, animal});
  }
  // Comes last, so a reset also takes what this very report has brought.
  Hack(call, progression, today);
  return Reply(call, progression, today);
}

const Address read("GET /api/word/daily_challenges/1", Read);
const Address report("PUT /api/word/daily_challenges/1", Report);
}  // namespace
