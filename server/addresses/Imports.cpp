#include <sodium.h>

#include "engine/net/Proof.h"
#include "engine/values/Strings.h"
#include "server/addresses/Users.h"

// Signing in by e-mail, which brings a progression to another device.
namespace {
// Nobody can tell an address's owner from strangers who ask for codes and guess. So it has one code at a time, for all
// who ask, and that is mailed only a few times: they neither fill the mailbox nor keep the owner out. Once many have
// been wrong, five digits are too few. The game then asks for three codes in turn, and hears after the last whether all
// were right. In memory only: whoever finds a code on a disk could use it.
const Database::Table codes("CREATE TEMP TABLE code (email PRIMARY KEY, digits, mails, time)");
const Database::Table begun("CREATE TEMP TABLE code_begun (player PRIMARY KEY, digits)");
const Database::Table missed("CREATE TABLE IF NOT EXISTS code_missed (email, time)");
constexpr size_t digitsAtOnce = 5;
constexpr int mostMails = 3, mostMissed = 10;
constexpr double day = 24 * 60 * 60, year = 365 * day, lifetime = 2 * 60 * 60;

// A player could also have codes mailed to one address after the other.
const Database::Table asked("CREATE TABLE IF NOT EXISTS code_asked (player, time)");
constexpr int mostAsked = 10;  // a day

// An address has a progression in each title. That of the main one goes by the address alone.
std::string Owner(const Call& call, const std::string& email) {
  return call.title.empty() || call.title == "Quillora" ? email : email + " " + call.title;
}

Json FindCode(Call& call, const std::string& email) {
  call.server.database.Run("DELETE FROM code WHERE time < ?", {call.time - lifetime});
  return call.server.database.Find("SELECT digits, mails FROM code WHERE email = ?", {email});
}

std::string NewCode(Call& call, const std::string& email) {
  Database& database = call.server.database;
  database.Run("DELETE FROM code_missed WHERE time < ?", {call.time - year});
  const Json misses = database.Find("SELECT count(*) AS count FROM code_missed WHERE email = ?", {email})["count"];
  std::string digits;
  while (digits.size() < (misses.AsInt() < mostMissed ? 1 : 3) * digitsAtOnce)
    digits += std::to_string(randombytes_uniform(10));
  return digits;
}

bool MayAsk(Call& call) {
  Database& database = call.server.database;
  database.Run("DELETE FROM code_asked WHERE time < ?", {call.time - day});
  const Json mails = database.Find("SELECT count(*) AS count FROM code_asked WHERE player = ?", {call.player})["count"];
  if (mails.AsInt() >= mostAsked) return false;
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
  Database& database = call.server.database;
  database.Run("DELETE FROM code_begun WHERE player = ?", {call.player});
  const Json known = FindCode(call, email);
  const int mails = known["mails"].AsInt();
  if (mails == mostMails) return Status("email_confirmation");  // it is in the mailbox
  if (!MayAsk(call)) return Refuse("this player has had too many codes today");
  const std::string digits = mails ? known["digits"].AsText() : NewCode(call, email);
  database.Run("REPLACE INTO code VALUES (?, ?, ?, ?)", {email, digits, mails + 1, call.time});
  std::string text = digits.size() == digitsAtOnce ? "Confirmation code:" : "Confirmation codes, to enter in turn:";
  for (size_t at = 0; at < digits.size(); at += digitsAtOnce) text += " " + digits.substr(at, digitsAtOnce);
  call.server.Mail(text);
  return Status("email_confirmation");
}

// With the last wrong one that five digits allow, the code is another, longer one.
void NoteMiss(Call& call, const std::string& email) {
  Database& database = call.server.database;
  database.Run("INSERT INTO code_missed VALUES (?, ?)", {email, call.time});
  database.Run("DELETE FROM code WHERE email = ?1 AND (SELECT count(*) FROM code_missed WHERE email = ?1) >= ?2",
               {email, mostMissed});
}

Answer Verify(Call& call) {
  Users::CheckOwn(call, call.parts[0]);
  Database& database = call.server.database;
  const std::string email = Email(call), right = FindCode(call, email)["digits"].AsText();
  const Json before = database.Find("DELETE FROM code_begun WHERE player = ? RETURNING digits", {call.player});
  const std::string digits = before["digits"].AsText() + call.body["code"].ToText();
  if (digits.size() < right.size()) {
    database.Run("INSERT INTO code_begun VALUES (?, ?)", {call.player, digits});
    return Status("email_confirmation");
  }
  if (right.empty() || digits != right) {
    if (right.size() == digitsAtOnce) NoteMiss(call, email);
    return Refuse("the code is wrong");
  }
  database.Run("DELETE FROM code WHERE email = ?", {email});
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
