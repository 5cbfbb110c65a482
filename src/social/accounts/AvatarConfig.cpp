#include "social/accounts/AvatarConfig.h"

#include "engine/values/Random.h"

static std::string Numbered(const std::string& folder, int id, int count) {
  if (id < 0 || id >= count) id = Random::Shared().Range(0, count);
  return folder + std::to_string(id);
}

std::string AvatarConfig::GetAvatarSpriteByID(int id) { return Numbered("social/avatars/", id, AvatarSpritesCount); }
std::string AvatarConfig::GetGuildSpriteByID(int id) { return Numbered("social/clubs/", id, GuildSpritesCount); }
