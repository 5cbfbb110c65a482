#pragma once

class Component;

// Bubbles, toasts and short messages come by themselves, and several features may have something to say at the same
// time. They speak one after the other, lessons first:
//   co_await Until{[this] { return SpeakingTurn::Has(this, SpeakingTurn::Lesson); }};
// The turn ends with the speaker, as soon as that is gone or switched off.
struct SpeakingTurn {
  enum Kind { Lesson, News };
  static bool Has(Component* speaker, Kind kind);
};
