#pragma once

#include <functional>
#include <string>

#include "engine/values/Geometry.h"

// One thing that a person or the platform does. Points count the drawn pixels from the lower left corner.
struct InputEvent {
  enum class Kind {
    Move,     // to `point`, held or not
    Press,    // at `point`
    Release,  // at `point`
    Leave,    // the pointer is nowhere now: a lifted finger, a mouse outside of the window
    Wheel,    // by `point`
    KeyDown,  // `key` is one of SDL's key codes
    KeyUp,
    Text,       // typed or pasted; with a keyboard of another script one event may bring several characters
    Composing,  // `text` is on its way there: the keyboard may still change it, or take it back
    Pause,
    Resume,
    Focus,
    FocusLost,
    Quit,
    NextFrame,  // what follows belongs to the next frame
  };
  Kind kind;
  Vec2 point;
  int key = 0;
  bool repeated = false;  // a held key that repeats itself
  std::string text;
};

// The one way in for all that people do: the platform and scripts add events, and each frame takes them up in order.
namespace Input {
void Add(InputEvent event);
// Asked about each event before the game hears of it; true when it was for the platform around the game.
extern std::function<bool(const InputEvent&)> first;
bool Waiting();  // something added is not taken up yet

// The frame's events; the frame loop calls it.
void Run();
// While the game is paused no frame runs; this returns once it goes on or ends.
void SleepWhilePaused();
}  // namespace Input
