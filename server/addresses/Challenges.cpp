#include "server/addresses/Users.h"

// Quizzes that players send their friends: the questions and the challenger's score, and how friends did. A faster one
// has the higher score; with the same one the challenger stays ahead.
namespace {
const Database::Table challenges(
    "CREATE TABLE IF NOT EXISTS challenge (id INTEGER PRIMARY KEY, player, level_data, score)");
const Database::Table results(
    "CREATE TABLE IF NOT EXISTS challenge_result"
    " (id INTEGER PRIMARY KEY, challenge, player, score, at, UNIQUE (challenge, player))");

constexpr int64_t listedFor = 30 * 86400;  // seconds
constexpr size_t longest = 10'000;

double Score(const Call& call) {
  const Json& score = call.body["score"];
  if (!score.IsNumber() || !(score.AsDouble() >= 0)) throw Refusal(400, "that is no score");
  return score.AsDouble();
}

Json Find(Call& call) {
  Json challenge = call.server.database.Find("SELECT * FROM challenge WHERE id = ?", {call.parts[0]});
  if (challenge.IsNull()) throw Refusal(404, "there is no such challenge");
  return challenge;
}

Answer Make(Call& call) {
  std::string data = call.body["level_data"].AsText();
  if (data.empty() || data.size() > longest) throw Refusal(400, "level_data is no quiz");
  Json made =
      call.server.database.Find("INSERT INTO challenge (player, level_data, score) VALUES (?, ?, ?) RETURNING id",
                                {call.player, data, Score(call)});
  return Json::Object({{"success", true}, {"unique_id", made["id"].ToText()}});
}

Answer Tell(Call& call) { return Json::Object({{"success", true}, {"level_data", Find(call)["level_data"]}}); }

// A friend's first try counts, and nobody challenges himself.
Answer Finish(Call& call) {
  Json challenge = Find(call);
  if (challenge["player"].AsInteger() != call.player)
    call.server.database.Run(
        "INSERT OR IGNORE INTO challenge_result (challenge, player, score, at) VALUES (?, ?, ?, ?)",
        {challenge["id"], call.player, Score(call), static_cast<int64_t>(call.time)});
  return Json::Object({{"success", true}});
}

// How the player's friends did. Several may have taken up the same challenge, so each result has an id of its own.
Answer List(Call& call) {
  Json list = Json::Array();
  for (const Json& row :
       call.server.database.Run("SELECT r.id, r.player, level_data, c.score >= r.score AS won FROM challenge_result r"
                                " JOIN challenge c ON c.id = r.challenge WHERE c.player = ? AND at > ? ORDER BY r.id",
                                {call.player, static_cast<int64_t>(call.time) - listedFor}))
    list.Add(Json::Object({{"unique_id", "r" + row["id"].ToText()},
                           {"level_data", row["level_data"]},
                           {"challenged_support", Users::Support(row["player"].AsInteger())},
                           {"is_winner", row["won"].AsInt() == 1}}));
  return Json::Object({{"success", true}, {"unrewarded_challenges", list}});
}

const Address make("POST /api/challenges", Make);
const Address tell("GET /api/challenges/{}", Tell);
const Address finish("PUT /api/challenges/{}", Finish);
const Address list("GET /api/challenges", List);
}  // namespace
