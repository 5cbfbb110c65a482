#pragma once

// The game as a player starts it, left alone and then sent into a level; prints what that took. It runs in a process of
// its own, begun at `begun` on the machine's steady clock.
int PlayLobby(double begun);
