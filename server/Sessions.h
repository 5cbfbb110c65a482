#pragma once

#include <string>

#include "server/Database.h"

// Who has shown who they are. The game holds a random token as a cookie; what is kept here cannot be turned back into
// one.
namespace Sessions {
std::string Begin(Database& database, int64_t player, double time);           // gives the cookie
int64_t Player(Database& database, const std::string& cookies, double time);  // 0 for nobody's, or an old one
}  // namespace Sessions
