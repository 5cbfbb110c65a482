#pragma once

#include "engine/objects/Callback.h"

// The program's life as the platform tells it. Pause, focus and quit are separate: a minimised game is paused, one
// without the keyboard has only lost the focus.
class Application {
 public:
  static CallbackList<bool> paused;  // true on pause, false on resume
  static CallbackList<bool> focused;
  static CallbackList<> quitting;

  static bool IsPaused();    // no frame runs meanwhile
  static bool IsQuitting();  // from the quitting signal on, in every later step
  static void Quit(int exitCode = 0);
  static int ExitCode();

  // Called by whoever listens to the platform, or by a script in its place.
  static void SetPaused(bool value);
  static void SetFocused(bool value);
};
