#include "Game.h"
#include "Limit.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "ui/windows/WGMessagePopup.h"
#include "ui/windows/WGWindowManager.h"

namespace {
// With all the frames in which it comes and goes, but without drawing them.
void Open_and_close_one_of_100_windows(benchmark::State& state) {
  Game game;
  for (auto _ : state) {
    WGMessagePopup::Show({.title = "Level 7", .text = "This is a window.", .answers = {{"OK"}}});
    Game::RunFrames(25);
    WGWindowManager::Instance()->CloseCurrentWindow();
    Game::RunFrames(25);
  }
  Limit(state, 5);
}
BENCHMARK(Open_and_close_one_of_100_windows)->Iterations(100);
}  // namespace
