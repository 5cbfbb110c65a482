#include "engine/values/Strings.h"
#include "server/addresses/Users.h"

// Who has invited whom. An invitation's code is the number of the progression that sent it.
namespace {
constexpr int playsForGood = 10;  // the level at which a player counts as won
const Database::Table recruits("CREATE TABLE IF NOT EXISTS recruit (progression PRIMARY KEY, inviter)");

// Invented people, who come to those who play alone.
const Database::Table company(
    "CREATE TABLE IF NOT EXISTS company (id INTEGER PRIMARY KEY AUTOINCREMENT, inviter, time)");
constexpr int mostCompany = 3, levelsADay = 3;
constexpr int64_t firstOfCompany = 1'000'000'000;  // so that no number belongs to two friends
constexpr double day = 24 * 60 * 60;

int64_t Inviter(const Call& call) {
  int64_t code = 0;
  const bool known = Strings::Parse(call.body["amb_code"].ToText(), code) &&
                     !call.server.database.Find("SELECT 1 FROM progression WHERE id = ?", {code}).IsNull();
  return known ? code : 0;
}

int Level(const Json& record) {
  Json read;
  int level = 1;
  Json::Parse(record.AsText(), read);
  return Strings::Parse(read["level"].ToText(), level) ? level : 1;
}

// A device that was brought by an invitation before it had the game.
Answer FindInviter(Call& call) {
  const int64_t code = call.server.settings["invited_by"].AsInteger();
  if (code <= 0) return Json::Object({{"success", false}});
  return Json::Object({{"success", true}, {"amb_code", std::to_string(code)}});
}

// The first invitation counts; whoever repeats it, or comes with another one, has been told already.
Answer Recruit(Call& call) {
  Database& database = call.server.database;
  const int64_t player = Users::Progression(call).AsInteger(), inviter = Inviter(call);
  if (!inviter || inviter == player) return Refuse("nobody else has sent this invitation");
  if (!database.Find("SELECT 1 FROM recruit WHERE progression = ?", {player}).IsNull())
    return Json::Object({{"success", true}});
  if (Level(Users::Find(database, call.player)["record"]) >= playsForGood) return Refuse("this player came before");
  database.Run("INSERT INTO recruit VALUES (?, ?)", {player, inviter});
  return Json::Object({{"success", true}});
}

// The list is always there, even empty: the first one that a device sees tells it who came before.
Answer ShowProfile(Call& call) {
  Database& database = call.server.database;
  const int64_t player = Users::Progression(call).AsInteger();
  Json invites = Json::Array();
  for (const Json& row : database.Run("SELECT id, record FROM recruit JOIN progression ON id = recruit.progression"
                                      " WHERE inviter = ? ORDER BY id",
                                      {player}))
    invites.Add(Json::Object({{"m_id", row["id"]}, {"level", Level(row["record"])}}));
  for (const Json& row : database.Run("SELECT id, time FROM company WHERE inviter = ? ORDER BY id", {player})) {
    const int days = std::max(0, static_cast<int>((call.time - row["time"].AsDouble()) / day));
    invites.Add(Json::Object({{"m_id", firstOfCompany + row["id"].AsInteger()}, {"level", 1 + levelsADay * days}}));
  }
  Json record;
  Json::Parse(Users::Find(database, call.player)["record"].AsText(), record);
  return Json::Object({{"success", true},
                       {"profile", Json::Object({{"m_id", player}, {"name", record["name"].AsText()}})},
                       {"invites", invites}});
}

Answer Forget(Call& call) {
  Users::CheckOwn(call, call.parts[0]);
  const int64_t player = Users::Progression(call).AsInteger();
  call.server.database.Run("DELETE FROM recruit WHERE progression = ?1 OR inviter = ?1", {player});
  call.server.database.Run("DELETE FROM company WHERE inviter = ?", {player});
  return Json::Object({{"success", true}});
}

// The phone's stand-in tells that an invitation has reached one of its people.
Answer Accept(Call& call) {
  Database& database = call.server.database;
  const int64_t inviter = Inviter(call);
  if (!inviter) return Refuse("nobody has sent this invitation");
  const int here = database.Find("SELECT count(*) AS count FROM company WHERE inviter = ?", {inviter})["count"].AsInt();
  if (here < mostCompany) database.Run("INSERT INTO company (inviter, time) VALUES (?, ?)", {inviter, call.time});
  return Json::Object({{"success", true}});
}

const Address findInviter("GET /api/ambassador_queues", FindInviter);
const Address recruit("POST /api/recruits", Recruit);
const Address showProfile("POST /api/word/profiles", ShowProfile);
const Address forgetRecruits("POST /api/word/resets/{}/recruits", Forget);
const Address acceptInvitation("POST /people/invited", Accept, Address::For::Anyone);
}  // namespace
