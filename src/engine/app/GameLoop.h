#pragma once

// Opens what a run needs, as Options::current says, and turns frame after frame.
namespace GameLoop {
// False where there is no display for a window. Ends the program, with one clear line, where a game on the same data
// runs already.
bool Open(bool window);
void Begin();  // loads the first scene
void Run();    // with a window: until the player quits
void Close();  // everything goes, what is unsaved is written
}  // namespace GameLoop
