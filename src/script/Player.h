#pragma once

// The game as a script plays it: no window, no waiting, the clock standing still between frames. Lines come from the
// runner through a socket; each is answered when it is done.
namespace Script {
int Play();
}
