#include "Limit.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/app/Frame.h"
#include "engine/interface/Stage.h"
#include "engine/objects/Scene.h"
#include "engine/storage/Store.h"
#include "ui/windows/WGMessagePopup.h"
#include "ui/windows/WGWindowManager.h"

namespace {
void RunFrames(int count) {
  for (int i = 0; i < count; i++) Frame::Run(1 / 60.f);
}

// With all the frames in which it comes and goes, but without drawing them.
void Open_and_close_one_of_100_windows(benchmark::State& state) {
  std::filesystem::path folder = std::filesystem::temp_directory_path() / "quillora-benchmark";
  Store::Open(folder);
  Stage::drawing = false;
  Scenes::Load("Bootstrap");
  RunFrames(120);
  for (auto _ : state) {
    WGMessagePopup::Show({.title = "Level 7", .text = "This is a window.", .answers = {{"OK"}}});
    RunFrames(25);
    WGWindowManager::Instance()->CloseCurrentWindow();
    RunFrames(25);
  }
  Frame::End();
  Store::Close();
  Stage::drawing = true;
  std::filesystem::remove_all(folder);
  Limit(state, 5);
}
BENCHMARK(Open_and_close_one_of_100_windows)->Iterations(100);
}  // namespace
