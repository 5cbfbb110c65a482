/*
 * Times saving a player whose values have changed, up to and including the flush of the store.
 */
#include "player/Player.h"

#include "Game.h"
#include "Limit.h"
#include "core/app/App.h"

namespace {
void Save_all_of_the_player(benchmark::State& state) {
  Game game;
  Player& player = App::Player();
  int round = 0;
  for (auto _ : state) {  // with some changes, as after a level
    player.level = player.dcStars = player.Properties().lifetimeHints = ++round;
    player.challengeData = std::to_string(round);
    player.SaveState();
    Store::Flush();
  }
  Limit(state, 1);
}
// Wall-clock time also counts waiting during the flush.
BENCHMARK(Save_all_of_the_player)->UseRealTime();
}  // namespace
