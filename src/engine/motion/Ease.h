#pragma once

// How a movement speeds up and slows down.
enum class Ease {
  QuadOut,
  Linear,
  QuadIn,
  QuadInOut,
  SineIn,
  SineOut,
  SineInOut,
  CubicIn,
  CubicOut,
  CubicInOut,
  QuartIn,
  QuartOut,
  QuartInOut,
  QuintOut,
  ExpoIn,
  ExpoOut,
  ExpoInOut,
  CircIn,
  CircOut,
  BackIn,
  BackOut,
  BounceOut,
  Flash,  // there and back again, so that it ends where it began
};

// The share of the way done after the share `t` of the time; exactly 0 and 1 at the two ends, but for Flash.
float Eased(Ease ease, float t);
