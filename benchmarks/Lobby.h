#pragma once

#include <string>

// A title as a player starts it on a phone, left alone and then sent into a level; prints what that took. It runs in a
// process of its own, begun at `begun` on the machine's steady clock.
int PlayLobby(const std::string& title, double begun);
