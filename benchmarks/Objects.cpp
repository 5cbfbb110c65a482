/*
 * Times the tree of objects apart from any game: copying windows from a template, and running
 * frames in which nothing or a single object moves. Window reads its template from JSON once, and
 * the benchmarks make their copies from it. ShowWindows puts such copies on a canvas with a camera
 * and an open screen, which the two frame benchmarks need before they start.
 */
#include "engine/Common.h"

#include "Limit.h"
#include "engine/app/Frame.h"
#include "engine/drawing/Screen.h"
#include "engine/interface/Canvas.h"
#include "engine/objects/Scene.h"
#include "engine/objects/Templates.h"
#include "engine/values/Json.h"

namespace {
// A window as the game has them: twelve rows of a panel with a picture and a text in it, a title, a button, a ground.
const SceneObject& Window() {
  // Forty objects: the window, twelve rows of three, the title, the button and the button's label.
  // So 25 windows make 1000 objects and 250 make 10,000. A mistake in the JSON throws, rather than
  // letting the benchmarks time something else.
  static const SceneObject* window = [] {
    std::string rows;
    for (int i = 0; i < 12; i++)
      rows += R"({"name": "Row", "Image": {"picture": "cards/violet"}, "children": [
        {"name": "Icon", "Image": {"picture": "icons/coin"}}, {"name": "Label", "Text": {"text": "A prize"}}]},)";
    Json json;
    std::string error;
    if (!Json::Parse(R"({"size": [900, 1400], "Image": {"picture": "panels/paper"}, "children": [)" + rows +
                         R"({"name": "Title", "Text": {"text": "Prizes"}},
                            {"name": "Close", "Image": {"picture": "buttons/green"}, "children": [
                              {"name": "Label", "Text": {"text": "Close"}}]}]})",
                     json, &error))
      throw std::runtime_error(error);
    return Templates::FromJson(json, "Window");
  }();
  return *window;
}

void Create_100_windows_of_40_objects(benchmark::State& state) {
  for (auto _ : state) {
    SceneObject* canvas = SceneObject::Create("Canvas");
    for (int i = 0; i < 100; i++) Window().Instantiate(canvas);
    // Clearing away is not timed, but must happen in each round, or the windows of earlier rounds
    // would pile up.
    state.PauseTiming();
    canvas->DestroyNow();
    Frame::End();
    state.ResumeTiming();
  }
  Limit(state, 100);
}
BENCHMARK(Create_100_windows_of_40_objects)->Unit(benchmark::kMillisecond);

SceneObject* ShowWindows(int count) {
  Screen::Open({.width = 1080, .height = 1920, .window = false});
  SceneObject::Create("Camera")->Add<Camera>();
  SceneObject* canvas = SceneObject::Create("Canvas");
  canvas->Add<Canvas>();
  for (int i = 0; i < count; i++) Window().Instantiate(canvas);
  // The first frames after the windows are made run here, so their extra work stays out of the
  // timed ones.
  for (int i = 0; i < 3; i++) Frame::Run(1 / 60.f);
  return canvas;
}

void Run_a_frame_with_10000_idle_objects(benchmark::State& state) {
  ShowWindows(250);
  for (auto _ : state) Frame::Run(1 / 60.f);
  Frame::End();
  Limit(state, 1);
}
BENCHMARK(Run_a_frame_with_10000_idle_objects);

void Run_a_frame_in_which_one_of_1000_objects_moves(benchmark::State& state) {
  SceneObject* canvas = ShowWindows(25);
  SceneObject* mover = SceneObject::Create("Mover", canvas);
  float at = 0;
  for (auto _ : state) {
    // A new position in each round, so that no timed frame is without a change.
    mover->transform.SetAnchoredPosition({at++, 0});
    Frame::Run(1 / 60.f);
  }
  Frame::End();
  Limit(state, 1);
}
BENCHMARK(Run_a_frame_in_which_one_of_1000_objects_moves);
}  // namespace
