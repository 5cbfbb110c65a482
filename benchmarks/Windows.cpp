/*
 * Times windows opening in a running game. The first benchmark opens and closes a small message
 * without drawing; the second draws, and looks for the slowest single frame while a window with a
 * hundred cards opens. That window's template is written to a temporary folder, which is added to
 * the resources before the game starts.
 */
#include <ctime>
#include <fstream>

#include "Game.h"
#include "Limit.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/drawing/Screen.h"
#include "engine/storage/Resources.h"
#include "ui/windows/WGMessagePopup.h"
#include "ui/windows/WGWindowManager.h"

namespace {
// With all the frames in which it comes and goes, but without drawing them.
void Open_and_close_one_of_100_windows(benchmark::State& state) {
  Game game;
  for (auto _ : state) {
    WGMessagePopup::Show({.title = "Level 7", .text = "This is a window.", .answers = {{"OK"}}});
    // Twenty-five frames are about 0.4 s of game time, but run here as fast as they can.
    Game::RunFrames(25);
    WGWindowManager::Instance()->CloseCurrentWindow();
    Game::RunFrames(25);
  }
  Limit(state, 5);
}
BENCHMARK(Open_and_close_one_of_100_windows)->Iterations(100);

class LargeWindow : public WGWindow {};
REGISTER(LargeWindow, WGWindow);

// A hundred cards, each with a picture and a text.
std::string LargeTemplate() {
  // Each card is three objects, itself, a star and a label, which makes the 300.
  std::string cards;
  for (int i = 0; i < 100; i++)
    cards += R"({"size": [84, 140], "Image": {"picture": "cards/violet"}, "children": [
      {"at": [0, 20], "size": [56, 56], "Image": {"picture": "icons/star"}},
      {"include": "ui/Label", "anchor": "fill bottom", "at": [0, 30], "size": [-8, 36], "Text": {"text": ")" +
             std::to_string(i) + R"("}}]},)";
  return R"({"include": "ui/Window", "LargeWindow": {}, "change": {"Panel": {"size": [980, 1700], "children": [
    {"anchor": "fill", "GridLayout": {"columns": 10, "cell": [84, 140], "spacing": [10, 12]}, "children": [)" +
         cards + "]}]}}}";
}

// The slowest frame while it grows. Its pictures and letters have been on the screen before.
void A_window_of_300_objects_opens(benchmark::State& state) {
  TemporaryFolder folder;
  std::filesystem::path path = folder.path / "game/Quillora/Prefabs/Windows/Skeuomorphic";
  std::filesystem::create_directories(path);
  // The stream is gone at the end of this statement, so the file is complete before anything reads
  // it.
  std::ofstream(path / "LargeWindow.json") << LargeTemplate();
  Resources::AddRoot(folder.path);
  Screen::Open({.width = 1080, .height = 1920, .window = false});
  Game game;
  // Must come after the game is made, as its constructor turns drawing off.
  Stage::drawing = true;
  // Processor time of the whole process, so waiting for anything does not make a frame look slow.
  auto milliseconds = [] { return double(std::clock()) / CLOCKS_PER_SEC * 1000; };
  auto open = [&] {
    // The clock starts before the window is made, so the first frame's time includes making it.
    double slowest = 0, begun = milliseconds();
    WGWindowManager::Instance()->ShowPaneMonolith<LargeWindow>();
    for (int i = 0; i < 30; i++) {
      Game::RunFrames(1);
      slowest = std::max(slowest, milliseconds() - begun);
      begun = milliseconds();
    }
    WGWindowManager::Instance()->CloseCurrentWindow();
    Game::RunFrames(30);
    return slowest;
  };
  // Not counted: loads and draws everything once, so that the timed openings find it ready.
  open();
  double slowest = 0;
  for (auto _ : state) slowest = std::max(slowest, open());
  // Drops the temporary root while its folder still exists; the folder is removed after the game
  // at the end of this function.
  Resources::SetRoots({});
  Limit(state, slowest, "ms", 16);
}
BENCHMARK(A_window_of_300_objects_opens)->Iterations(3);
}  // namespace
