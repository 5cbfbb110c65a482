/*
 * Times reading a large server reply: parsing its text and handing the result to the game's
 * ServerHandler. The text is made once, before the loop, and contains the current player's own
 * data, so the Game has to exist before Reply is called.
 */
#include "Game.h"
#include "Limit.h"
#include "core/app/App.h"
#include "net/ServerHandler.h"
#include "player/Player.h"

namespace {
// Tuning values in sections as large as those of a full-grown game.
std::string Reply() {
  Json knobs = Json::Object();
  for (int section = 0; section < 20; section++) {
    Json values = Json::Object();
    // Gives 7200 values over the twenty sections. Every third is a text: 0 is "text", 1 is 1.5, 2
    // is 3, and 3 is "text" again.
    for (int i = 0; i < 360; i++) values.Set("tuning_value_" + std::to_string(i), i % 3 ? Json(i * 1.5) : Json("text"));
    knobs.Set("section_" + std::to_string(section), values);
  }
  Json user = App::Player().Encode();
  user.Set("id", "1");
  return Json::Object({{"success", true},
                       {"meta", Json::Object({{"versions", Json::Object()}})},
                       {"data", Json::Object({{"knobs", knobs}})},
                       {"user", user},
                       {"srv_time", 1700000000.25}})
      .Write();
}

void Read_a_server_reply_of_200_KB(benchmark::State& state) {
  Game game;
  std::string text = Reply();
  for (auto _ : state) {
    Json reply;
    Json::Parse(text, reply);
    ServerHandler::Instance()->UpdatedFromServer(reply, false);
  }
  Limit(state, 5);
}
BENCHMARK(Read_a_server_reply_of_200_KB)->UseRealTime();
}  // namespace
