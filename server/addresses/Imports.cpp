#include <sodium.h>

#include "engine/net/Proof.h"
#include "engine/values/Strings.h"
#include "server/addresses/Users.h"

// Signing in by e-mail, which brings a progression to another device.
namespace {
// In memory only: five digits are soon guessed by whoever finds them on a disk.
const Database::Table codes("CREATE TEMP TABLE code (player PRIMARY KEY, email, code, tries, time)");
constexpr int mostTries = 5;
constexpr double lifetime = 15 * 60;

// An address has a progression in each title. That of the main one goes by the address alone.
std::string Owner(const Call& call, const std::string& email) {
  return call.title.empty() || call.title == "Quillora" ? email : email + " " + call.title;
}

// Whoever asks for ever new codes would guess one in the end. So a player gets only a few a day, and an address none
// once it has seen many wrong ones, except for players to whom it belongs: nobody can lock them out.
const Database::Table asked("CREATE TABLE IF NOT EXISTS code_asked (player, time)");
const Database::Table missed("CREATE TABLE IF NOT EXISTS code_missed (email, time)");
constexpr int mostCodes = 10, mostMissed = 50;
constexpr double day = 24 * 60 * 60;

bool MayHaveCode(Call& call, const std::string& email) {
  Database& database = call.server.database;
  if (Users::Find(database, call.player)["email"] == Owner(call, email)) return true;
  database.Run("DELETE FROM code_asked WHERE time < ?", {call.time - day});
  database.Run("DELETE FROM code_missed WHERE time < ?", {call.time - day});
  auto count = [&](const char* sql, const Json& whose) { return database.Find(sql, {whose})["count"].AsInt(); };
  if (count("SELECT count(*) AS count FROM code_asked WHERE player = ?", call.player) >= mostCodes ||
      count("SELECT count(*) AS count FROM code_missed WHERE email = ?", email) >= mostMissed)
    return false;
  database.Run("INSERT INTO code_asked VALUES (?, ?)", {call.player, call.time});
  return true;
}

std::string Email(const Call& call) {
  std::string email = Strings::Lower(Strings::Trim(call.body["email"].AsText()));
  size_t at = email.find('@');
  bool good = at != 0 && at != email.npos && at == email.rfind('@') && email.find('.', at) != email.npos &&
              email.size() <= 254 && std::all_of(email.begin(), email.end(), [](unsigned char c) { return c > ' '; });
  return good ? email : "";
}

Json Status(const char* status) { return Json::Object({{"success", true}, {"status", status}}); }

void Own(Call& call, const std::string& owner, const Json& progression) {
  call.server.database.Run("UPDATE progression SET email = NULL WHERE email = ?", {owner});
  call.server.database.Run("UPDATE progression SET email = ? WHERE id = ?", {owner, progression});
  call.server.database.Run("UPDATE player SET offered = NULL WHERE id = ?", {call.player});
}

// Where the account already has a progression, the player chooses between that and the device's.
Json Enter(Call& call, const std::string& owner) {
  Database& database = call.server.database;
  Json player = Users::Find(database, call.player), record;
  Json other = database.Find("SELECT * FROM progression WHERE email = ? AND id <> ?", {owner, player["progression"]});
  if (other.IsNull()) {
    Own(call, owner, player["progression"]);
    return Status("new_user");
  }
  database.Run("UPDATE player SET offered = ? WHERE id = ?", {other["id"], call.player});
  Json::Parse(other["record"].AsText(), record);
  Json answer = Status("progression");
  answer.Set("progression", Json::Object({{"last_played", other["played"]},
                                          {"level", record["level"]},
                                          {"coins", record["credits"]},
                                          {"golden_currency", record["stars"]}}));
  return answer;
}

// An account of Apple's is known by a number that others may learn. So it comes with a proof that only Apple can make.
Answer LoginWithApple(Call& call) {
  const std::string account = call.body["apple_user_id"].AsText(), key = call.server.settings["apple_key"].AsText();
  if (account.empty() || account.size() > 100 || !Proof::Fits(call.body["identity_token"].AsText(), account, key))
    return Refuse("Apple doesn't know this player");
  return Enter(call, Owner(call, Users::apple + account));
}

Answer Login(Call& call) {
  Users::CheckOwn(call, call.parts[0]);
  if (call.body.Has("apple_user_id")) return LoginWithApple(call);
  std::string email = Email(call);
  if (email.empty()) return Refuse("this is no e-mail address");
  if (!MayHaveCode(call, email)) return Refuse("this address has had too many codes today");
  std::string code = std::to_string(100'000 + randombytes_uniform(100'000)).substr(1);
  call.server.database.Run("REPLACE INTO code VALUES (?, ?, ?, 0, ?)", {call.player, email, code, call.time});
  call.server.Mail("Confirmation code: " + code);
  return Status("email_confirmation");
}

bool Confirms(Call& call, const std::string& email) {
  Database& database = call.server.database;
  database.Run("UPDATE code SET tries = tries + 1 WHERE player = ?", {call.player});
  Json pending = database.Find("SELECT * FROM code WHERE player = ?", {call.player});
  bool counts = !pending.IsNull() && pending["tries"].AsInt() <= mostTries &&
                pending["time"].AsDouble() + lifetime > call.time && pending["email"] == email;
  if (counts && pending["code"].AsText() == call.body["code"].ToText()) return true;
  if (counts) database.Run("INSERT INTO code_missed VALUES (?, ?)", {email, call.time});
  return false;
}

Answer Verify(Call& call) {
  Users::CheckOwn(call, call.parts[0]);
  Database& database = call.server.database;
  std::string email = Email(call);
  if (!Confirms(call, email)) return Refuse("the code is wrong");
  database.Run("DELETE FROM code WHERE player = ?", {call.player});
  Json answer = Enter(call, Owner(call, email));
  answer.Set("verified", true);
  return answer;
}

// Who has chosen and asks again, because the answer never arrived, gets it again.
Answer Choose(Call& call) {
  Users::CheckOwn(call, call.parts[0]);
  Database& database = call.server.database;
  Json player = Users::Find(database, call.player);
  Json offered = database.Find("SELECT id, email FROM progression WHERE id = ?", {player["offered"]});
  bool canChoose = !offered["email"].IsNull();
  if (!canChoose && player["email"].IsNull()) return Refuse("there is no progression to choose");
  if (call.body["import"].AsInt() == 0) {
    if (canChoose) Own(call, offered["email"].AsText(), player["progression"]);
    return Status("new_user");
  }
  if (canChoose) Users::ChangeProgression(call, offered["id"]);
  Json answer = Users::Reply(call);
  answer.Set("status", "imported");
  return answer;
}

// The address keeps its progression; the device plays on with a copy.
Answer Logout(Call& call) {
  Users::CheckOwn(call, call.parts[0]);
  Json player = Users::Find(call.server.database, call.player);
  Json progression = player["progression"];
  if (!player["email"].IsNull()) progression = Users::CopyProgression(call, progression);
  call.server.database.Run("UPDATE player SET progression = ?, offered = NULL WHERE id = ?",
                           {progression, call.player});
  return Status("logout");
}

const Address login("POST /api/imports/{}/login", Login);
const Address verify("PUT /api/imports/{}/verification", Verify);
const Address choose("PUT /api/imports/{}/login", Choose);
const Address logout("DELETE /api/imports/{}/login", Logout);
}  // namespace
