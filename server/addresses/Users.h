#pragma once

#include "server/GameServer.h"

// The players: a device has one, and each plays on a progression. Devices whose players have confirmed the same e-mail
// address may share one.
namespace Users {
Json Find(Database& database, int64_t player);        // {"id", "progression", "offered", "record", "email", "played"}
Json Progression(Call& call);                         // of the player whose session it is
void CheckOwn(const Call& call, const Json& player);  // refuses what belongs to anybody else
std::string Support(int64_t player);  // the id by which players are known to each other and to the studio
inline constexpr const char* apple = "Apple:";  // begins what owns a progression where that is no e-mail address
int64_t NewProgression(Call& call, const Json& record = nullptr);
int64_t CopyProgression(Call& call, const Json& progression);
// The device has brought nothing to the new one yet, and what it sends before it has heard of that doesn't count.
void ChangeProgression(Call& call, const Json& progression);

// A feature's table that belongs to progressions goes along when one is copied: ?1 is the old one, ?2 the new one.
struct GoesAlong {
  explicit GoesAlong(const char* sql);
};

// What brings a game up to date: the player's record, gifts and notices, tuning values, the time.
Json Reply(Call& call, bool withUser = true);
}  // namespace Users
