#pragma once

#include <functional>

// One turn of the game, always in the same order. The engine's other parts hook themselves into the steps left open.
class Frame {
 public:
  enum class Step { Events, Fixed, Tweens, Layout, Drawing, Flush };

  // The last line of a source file: static const Frame::Hook hook(Frame::Step::Tweens, [] { … });
  // Hooks of one step run by rank, lowest first.
  struct Hook {
    Hook(Step step, std::function<void()> run, int rank = 0);
  };

  static void Run(float seconds);  // `seconds` of real time have passed since the last one
  static void End();               // everything goes: the end of the program
};
