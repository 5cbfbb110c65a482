#pragma once

// Opens what a run needs, as Options::current says, and turns frame after frame.
namespace GameLoop {
bool Open(bool window);  // false where there is no display for a window
void Begin();            // loads the first scene
void Run();              // with a window: until the player quits
void Close();            // everything goes, what is unsaved is written
}  // namespace GameLoop
