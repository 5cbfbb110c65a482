/*
 * Times how long it takes to draw frames of a made-up level screen and to lay out a line of text.
 * Measure draws through a Scene that it keeps between calls: for each round it hands the scene,
 * the painter and a running frame number to the benchmark's own function and then shows the
 * screen. The benchmarks differ in what changes from one frame to the next, from everything down
 * to nothing, and their limits follow that.
 */
#include "engine/Common.h"

#include "Limit.h"
#include "engine/drawing/Pictures.h"
#include "engine/drawing/Screen.h"
#include "engine/drawing/TextLayout.h"

namespace {
// Turns y around within a height of 1920: y = 0 lands at 1920 and y = 1920 at 0, while x stays.
constexpr Matrix OnScreen{1, 0, 0, -1, 0, 1920};

// A level's screen: a background, thirty cards and buttons with soft shadows, and a text on each.
struct Scene {
  Picture background = Pictures::Find("lantern_hill"), card = Pictures::Find("cards/violet");
  Picture panel = Pictures::Find("panels/paper");
  // Texts 0 to 29 belong to the cards, the last one, 30, to the window.
  std::vector<TextLayout> texts{31};

  Scene() {
    Screen::Open({.width = 1080, .height = 1920, .window = false});
    for (size_t i = 0; i < texts.size(); i++) texts[i].Set("Level " + std::to_string(i), {.size = 48}, {300, 140});
  }

  void Draw(Painter& painter, float slide = 0, float scale = 1) {
    painter.DrawPicture(OnScreen, {0, 0, 1080, 1920}, background);
    for (int i = 0; i < 30; i++) {
      // Three columns, ten rows; i / 3 is a whole number. Card 4 stands in column 1 of row 1, at
      // 380 and 225, and is the one card that slide moves.
      Vec2 corner{40 + i % 3 * 340.0f, 40 + i / 3 * 185.0f + (i == 4 ? slide : 0)};
      Matrix place = OnScreen * Matrix{scale, 0, 0, scale, corner.x, corner.y};
      painter.DrawPicture(place, {0, 0, 320, 150}, card);
      painter.DrawText(place, {10, 5}, texts[i]);
    }
  }

  void DrawWindow(Painter& painter) {
    painter.DrawRect(OnScreen, {0, 0, 1080, 1920}, {0.05f, 0, 0.1f, 0.6f});
    painter.DrawPicture(OnScreen, {110, 400, 860, 1000}, panel);
    painter.DrawText(OnScreen, {390, 900}, texts[30], {0.1f, 0, 0.3f, 1});
  }
};

// Each lambda is a type of its own, so each benchmark has its own instance of this function and
// its own static scene, made at the first call and kept when the library calls again with more
// rounds. The number starts at 0 in each call.
template <class Frame>
void Measure(benchmark::State& state, double limit, Frame frame) {
  static Scene scene;
  int number = 0;
  for (auto _ : state) frame(scene, Screen::GetPainter(), number++), Screen::Show();
  Limit(state, limit);
}

void Draw_a_whole_level_frame(benchmark::State& state) {
  Measure(state, 10, [](Scene& scene, Painter& painter, int) {
    painter.Forget();
    scene.Draw(painter);
  });
}
BENCHMARK(Draw_a_whole_level_frame);

void Draw_a_whole_frame_with_a_window_open(benchmark::State& state) {
  Measure(state, 20, [](Scene& scene, Painter& painter, int) {
    painter.Forget();
    scene.Draw(painter);
    scene.DrawWindow(painter);
  });
}
BENCHMARK(Draw_a_whole_frame_with_a_window_open);

void Draw_a_whole_frame_with_a_new_blur(benchmark::State& state) {
  Measure(state, 20, [](Scene& scene, Painter& painter, int number) {
    // Card 4 shifts by one unit in every other frame, so what lies under the blur is never the
    // same as in the frame before.
    scene.Draw(painter, number % 2);
    painter.Blur(30);
    scene.DrawWindow(painter);
  });
}
BENCHMARK(Draw_a_whole_frame_with_a_new_blur);

void Draw_a_frame_in_which_everything_grows(benchmark::State& state) {
  Measure(state, 20, [](Scene& scene, Painter& painter, int number) {
    // The scale swings between 0.6 and 1, once in about 63 frames.
    scene.Draw(painter, 0, 0.8f + 0.2f * std::sin(number / 10.0f));
  });
}
BENCHMARK(Draw_a_frame_in_which_everything_grows);

void Draw_a_frame_in_which_one_card_moves(benchmark::State& state) {
  Measure(state, 1, [](Scene& scene, Painter& painter, int number) { scene.Draw(painter, number % 20); });
}
BENCHMARK(Draw_a_frame_in_which_one_card_moves);

void Draw_an_unchanged_frame(benchmark::State& state) {
  Measure(state, 0.1, [](Scene& scene, Painter& painter, int) { scene.Draw(painter); });
}
BENCHMARK(Draw_an_unchanged_frame);

void Lay_out_a_text(benchmark::State& state) {
  TextLayout text;
  int number = 0;
  // The number makes each text a new one; putting the string together is timed as well.
  for (auto _ : state) text.Set("Collect " + std::to_string(number++) + " coins now", {.largest = 60}, {300, 100});
  Limit(state, 0.1);
}
BENCHMARK(Lay_out_a_text);
}  // namespace
