/*
 * Times requests to a game server in whose league ten thousand members play. BusyLeague writes the
 * members straight into the server's database, as making them through requests would take far
 * longer, and from then on speaks to it over HTTP like a game. Every request carries its own time
 * in the X-Clock header, so a benchmark can let a week pass at once.
 */
#include "Limit.h"
#include "engine/net/HttpClient.h"
#include "engine/storage/TemporaryFolder.h"
#include "server/GameServer.h"

namespace {
constexpr int members = 10'000, clubs = 225;
constexpr double friday = 1786708800;  // 14 August 2026, 12:00 UTC

// A game server on whose leagues many play, and one of them.
class BusyLeague {
 public:
  BusyLeague() {
    Ask(friday, "POST", "/api/users", R"({"device": "an-00000000000000aa"})");
    Database& database = server.database;
    // One transaction spans all twenty thousand inserts, up to Keep.
    Database::Transaction all(database);
    Json record = Json::Object({{"level", "120"}, {"stars", "4000"}, {"word_player_iq", "104.5"}});
    record.Set("achievements", std::string(4000, 'x'));  // a grown player's takes about as much
    for (int id = 1; id <= members; id++) {
      database.Run("INSERT OR REPLACE INTO progression (id, record) VALUES (?, ?)", {id, record.Write()});
      // Spreads the members over clubs 1 to 225, 44 or 45 in each: id 224 goes to club 225, id 225
      // to club 1. Every number of points from 0 to 4999 occurs twice.
      database.Run(
          "INSERT INTO league_member (progression, player, title, club, name, avatar, points, joined, earned, result)"
          " VALUES (?, ?, 'Quillora', ?, 'Ann', 3, ?, ?, ?, ?)",
          {id, id, 1 + id % clubs, id % 5000, friday, friday, std::string(8'000, 'x')});
    }
    all.Keep();
  }

  // Sends one request and waits until its answer has been delivered. Any status but 200 is thrown
  // as an error, so a failing request cannot pass for a fast one.
  void Ask(double time, const std::string& method, const std::string& path, const std::string& body = {}) {
    HttpRequest request{.method = method,
                        .url = server.Url() + path,
                        .headers = {{"X-User-Agent", "Quillora"}, {"X-Clock", std::to_string(time)}}};
    if (!body.empty()) request.Json(body);
    client.Send(request, [](const HttpAnswer& answer) {
      if (answer.status != 200) throw std::runtime_error(answer.body);
    });
    HttpClient::Wait();
    HttpClient::Deliver();
  }

 private:
  // The folder comes first because the server is given its path, and so it also outlives the
  // server.
  TemporaryFolder folder;
  GameServer server{{.folder = folder.path, .followsClock = true}};
  HttpClient client;
};

void Read_a_club_of_a_league_of_10000(benchmark::State& state) {
  BusyLeague league;
  int club = 0;
  for (auto _ : state) league.Ask(friday, "GET", "/api/league/clubs/" + std::to_string(1 + club++ % clubs));
  Limit(state, 25);
}
// The time of the whole process counts, not just that of the thread which asks, so work on other
// threads is included.
BENCHMARK(Read_a_club_of_a_league_of_10000)->MeasureProcessCPUTime();

void End_the_season_of_10000(benchmark::State& state) {
  BusyLeague league;
  double time = friday;
  // Asks once at the starting time, untimed; the timed request then comes 604,800 seconds later.
  league.Ask(time, "GET", "/api/league/clubs/");
  for (auto _ : state) league.Ask(time += 7 * 24 * 3600, "GET", "/api/league/clubs/");
  Limit(state, 5000);
}
BENCHMARK(End_the_season_of_10000)->MeasureProcessCPUTime()->Iterations(1);
}  // namespace
