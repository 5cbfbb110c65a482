#include "server/addresses/Subscriptions.h"

#include "engine/net/Proof.h"
#include "engine/values/Strings.h"
#include "server/addresses/Users.h"

// The tickets that players have bought; they hold on all devices of an account. The store's token stands for a
// purchase: whoever shows it, as on a new device, has the ticket. Only the store can make one, for the buyer's games.
// Weeks and months go by while nobody asks, and are counted with the next question.
namespace {
const Database::Table tickets(
    "CREATE TABLE IF NOT EXISTS subscription"
    " (token PRIMARY KEY, progression, package, start_at, expire_at, collected_at DEFAULT 0, trial, was_trial)");
const Database::Table byProgression("CREATE INDEX IF NOT EXISTS subscription_owner ON subscription (progression)");
// When each device last got a day's coins: one that asked at the same time as another would take them for its own.
const Database::Table collections(
    "CREATE TABLE IF NOT EXISTS subscription_collected (token, player, time, PRIMARY KEY (token, player))");

constexpr int64_t day = 86400, week = 7 * day, month = 30 * day;
// Titles sell them as "golden_ticket", "quiz_golden_ticket" and so on.
constexpr const char* packages[][2] = {{"golden", "golden_ticket"}, {"silver", "silver_ticket"}};

int64_t Now(const Call& call) { return static_cast<int64_t>(call.time); }

// For how long a payment lasts.
int64_t Period(const Call& call, const std::string& name) {
  for (const Json& title : call.server.settings["tickets"][name]["monthly"].Items())
    if (title.AsText() == call.title) return month;
  return week;
}

bool Renews(const Call& call) { return call.server.settings["tickets"]["renew"].AsBool(true); }

void Renew(Call& call) {
  if (!Renews(call)) return;
  for (auto& [name, package] : packages)
    call.server.database.Run(
        "UPDATE subscription SET trial = 0, expire_at = expire_at + ?1 * ((?2 - expire_at) / ?1 + 1)"
        " WHERE progression = ?3 AND package LIKE '%' || ?4 AND expire_at <= ?2",
        {Period(call, name), Now(call), Users::Progression(call), package});
}

Json Latest(Call& call, const std::string& package) {
  Json ticket = call.server.database.Find(
      "SELECT package AS package_name, package AS product_id, start_at, expire_at, collected_at, trial,"
      " ifnull((SELECT time FROM subscription_collected AS own WHERE own.token = subscription.token AND player = ?), 0)"
      " AS collected_here_at"
      " FROM subscription WHERE progression = ? AND package LIKE '%' || ? ORDER BY expire_at DESC LIMIT 1",
      {call.player, Users::Progression(call), package});
  if (!ticket.IsNull()) ticket.Set("trial", ticket["trial"].AsInt() == 1);
  return ticket;
}

Answer Status(Call& call) {
  Users::CheckOwn(call, call.parts[0]);
  Renew(call);
  Json reply = Json::Object({{"success", true}}), all = Json::Object(), terms = call.server.settings["tickets"];
  for (auto& [name, package] : packages) {
    if (terms.Has(name)) reply.Set(name, terms[name]);
    Json counts = call.server.database.Find(
        "SELECT COUNT(*) FILTER (WHERE NOT trial) AS non_trial_count, COUNT(*) FILTER (WHERE was_trial) AS trial_count"
        " FROM subscription WHERE progression = ? AND package LIKE '%' || ?",
        {Users::Progression(call), package});
    counts.Set("active", Latest(call, package));
    all.Set(name, counts);
  }
  reply.Set("subscriptions", all);
  return reply;
}

// False for what the store hasn't sold. Its token is an order's name, which others could guess, and the proof for it.
bool Buy(Call& call, const std::string& token, const std::string& name, const std::string& package) {
  Database& database = call.server.database;
  const auto parts = Strings::Split(token, ".");
  const std::string &order = parts.front(), key = call.server.settings["store_key"].AsText();
  const Json progression = Users::Progression(call);
  const Json known = database.Find("SELECT progression FROM subscription WHERE token = ?", {order});
  if (!known.IsNull() && known["progression"] == progression) return true;  // early tokens have no proof
  if (!Proof::Fits(parts.back(), order + " " + package, key)) return false;
  if (!known.IsNull()) {
    database.Run("UPDATE subscription SET progression = ? WHERE token = ?", {progression, order});
    return true;
  }
  // The free days are for those who never had either ticket. Instead of them, the first of several months costs less.
  bool isFirst = database.Find("SELECT 1 FROM subscription WHERE progression = ?", {progression}).IsNull();
  int64_t freeDays = call.server.settings["tickets"][name]["trial"]["android"]["days"].AsInteger(3);
  int64_t period = Period(call, name);
  bool trial = isFirst && freeDays > 0 && period == week;
  database.Run(
      "INSERT INTO subscription (token, progression, package, start_at, expire_at, trial, was_trial)"
      " VALUES (?, ?, ?, ?, ?, ?, ?)",
      {order, progression, package, Now(call), Now(call) + (trial ? freeDays * day : period), int{trial}, int{trial}});
  return true;
}

// The coins of a day are collected once, however often the game asks.
void Collect(Call& call, const std::string& package) {
  Database& database = call.server.database;
  for (const Json& ticket : database.Run(
           "UPDATE subscription SET collected_at = ?1"
           " WHERE progression = ?2 AND package LIKE '%' || ?3 AND expire_at > ?1 AND collected_at / ?4 < ?1 / ?4"
           " RETURNING token",
           {Now(call), Users::Progression(call), package, day}))
    database.Run("REPLACE INTO subscription_collected VALUES (?, ?, ?)", {ticket["token"], call.player, Now(call)});
}

Answer Change(Call& call) {
  Users::CheckOwn(call, call.parts[0]);
  std::string package = call.body["package_name"].AsText(), token = call.body["token"].AsText();
  for (auto& [name, known] : packages) {
    if (!package.ends_with(known)) continue;
    if (!token.empty() && !Buy(call, token, name, package)) return Refuse("the store hasn't sold this ticket");
    Renew(call);
    if (call.body["collect"].AsBool()) Collect(call, known);
    Json ticket = Latest(call, known);
    if (ticket.IsNull()) return Refuse("the player has no such ticket");
    return Json::Object({{"success", true}, {"subscription", ticket}});
  }
  throw Refusal(400, "there is no such ticket");
}

const Address status("GET /api/subscriptions/{}", Status);
const Address change("PUT /api/subscriptions/{}", Change);
}  // namespace

std::string Subscriptions::HasGoldenTicket(const Call& call, const std::string& progression) {
  return "EXISTS (SELECT 1 FROM subscription WHERE subscription.progression = " + progression +
         " AND package LIKE '%golden_ticket'" + (Renews(call) ? "" : " AND expire_at > " + std::to_string(Now(call))) +
         ")";
}
