#include "player/Player.h"

#include "Limit.h"
#include "core/app/App.h"
#include "engine/storage/Store.h"

namespace {
void Save_all_of_the_player(benchmark::State& state) {
  std::filesystem::path folder = std::filesystem::temp_directory_path() / "quillora-benchmark";
  Store::Open(folder);
  Player& player = App::Player();
  int round = 0;
  for (auto _ : state) {  // with some changes, as after a level
    player.level = player.dcStars = player.Properties().lifetimeHints = ++round;
    player.challengeData = std::to_string(round);
    player.SaveState();
    Store::Flush();
  }
  Store::Close();
  std::filesystem::remove_all(folder);
  Limit(state, 1);
}
BENCHMARK(Save_all_of_the_player)->UseRealTime();
}  // namespace
