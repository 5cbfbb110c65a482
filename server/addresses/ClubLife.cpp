#include "server/GameServer.h"
#include "server/addresses/Clubs.h"
#include "server/clubs/Talk.h"

// What members do for their club, and say in it.
namespace {
constexpr int mostPoints = 10'000;  // at once
constexpr int dailyReward = 15;     // coins
constexpr int gifts[] = {50, 150, 250};
constexpr size_t longestLine = 200;

// What the game asks again under the same name, as the answer got lost, counts once.
const Database::Table done(
    "CREATE TABLE IF NOT EXISTS league_done (title, player, request, time, PRIMARY KEY (title, player, request))");
bool Once(Call& call, const std::function<bool()>& deed) {
  Database& database = call.server.database;
  const std::string request = call.body["request"].AsText();
  if (request.empty()) return deed();
  const std::vector<Json> name = {call.title, call.player, request};
  if (!database.Find("SELECT 1 FROM league_done WHERE title = ? AND player = ? AND request = ?", name).IsNull())
    return true;
  if (!deed()) return false;
  database.Run("DELETE FROM league_done WHERE time < ?", {call.time - Crowd::day});
  database.Run("INSERT INTO league_done VALUES (?, ?, ?, ?)", {call.title, call.player, request, call.time});
  return true;
}

// The answer may get lost, so the day's reward is told with every answer of that day. The game takes each day's once.
Answer EarnPoints(Call& call) {
  ClubCall club(call);
  int64_t points = ClubCall::Number(call.body["points"]);
  if (!club.IsMember()) return Refuse("Forbidden");
  if (points < 1 || points > mostPoints) return Refuse("That is no sum of points.");
  club.league.Earn(static_cast<int>(points));
  Json reply = club.Reply();
  reply.Set("reward", dailyReward);
  reply.Set("reward_day", static_cast<int64_t>(call.time / Crowd::day));
  return reply;
}

Answer GiveCoins(Call& call) {
  ClubCall club(call);
  int64_t coins = ClubCall::Number(call.body["coins"]);
  if (!club.IsMember()) return Refuse("Forbidden");
  if (std::ranges::count(gifts, coins) == 0) return Refuse("That is no sum of coins.");
  const bool given = Once(call, [&] {
    if (call.time < static_cast<double>(club.myself.gaveAt) + Crowd::day) return false;
    club.league.Give(static_cast<int>(coins));
    return true;
  });
  return given ? club.Reply() : Refuse("You have already given today.");
}

// The price is what the player has seen, also when another member was quicker.
Answer RaiseMultiplier(Call& call) {
  ClubCall club(call);
  Decimal step;
  if (!club.IsMember()) return Refuse("Forbidden");
  Json offered = call.server.settings.Knobs(call.title, call.time)["gameplay"]["c_m"]["m_io"];
  if (offered.Count() == 0) offered = Json::Array({"0.1", "0.2", "0.5", "1"});
  bool isOffered = Decimal::Parse(call.body["multiplier"].ToText(), step) &&
                   std::ranges::any_of(offered.Items(), [&step](const Json& each) {
                     Decimal option;
                     return Decimal::Parse(each.ToText(), option) && option == step;
                   });
  if (!isOffered || step <= 0 || club.Mine().multiplier + step > 999) return Refuse("That is no step.");
  Once(call, [&] {
    club.league.Raise(step, club.Price());
    return true;
  });
  Json reply = club.Reply();
  reply.Set("points_multiplier", reply["guild"]["points_multiplier"]);
  return reply;
}

Answer ReadChat(Call& call) {
  ClubCall club(call);
  if (!club.IsMember()) return Refuse("Forbidden");
  return Talk(call, club.league, club.myself.club).Chat();
}
Answer ReadLog(Call& call) {
  ClubCall club(call);
  if (!club.IsMember()) return Refuse("Forbidden");
  return Json::Object({{"success", true}, {"log", Talk(call, club.league, club.myself.club).Log()}});
}
Answer WriteChat(Call& call) {
  ClubCall club(call);
  std::string line = ClubCall::Line(call.body["message"], longestLine);
  if (!club.IsMember()) return Refuse("Forbidden");
  if (line.empty()) return Refuse("This message is empty.");
  Talk talk(call, club.league, club.myself.club);
  if (!Once(call, [&] { return talk.Say(club.myself, line); })) return Refuse("Not so fast!");
  return talk.Chat();
}

const Address earnPoints("POST /api/league/clubs/{}/points/", EarnPoints);
const Address giveCoins("POST /api/league/clubs/{}/coins/", GiveCoins);
const Address raiseMultiplier("POST /api/league/clubs/{}/points_multiplier/", RaiseMultiplier);
const Address readChat("GET /api/league/clubs/{}/chat/", ReadChat);
const Address writeChat("POST /api/league/clubs/{}/chat/", WriteChat);
const Address readLog("GET /api/league/clubs/{}/log/", ReadLog);
}  // namespace
