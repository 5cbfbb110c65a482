#pragma once

#include <cstdint>

// The frame's clocks, in seconds. Only the frame loop moves them.
struct Time {
  static float scale;          // how fast game time runs: 0 stands still
  static float delta;          // this frame's length in game time; inside a fixed step that step's length
  static float unscaledDelta;  // this frame's length in real time
  static double game;          // game time since the start
  static double running;       // real time since the start, pauses included
  static int64_t frame;        // frames since the start

  static float fixedStep;  // of physics; whoever needs finer ones sets it back afterwards
};
