#pragma once

#include "social/accounts/SocialManager.h"

// The pictures that members and clubs choose from.
class AvatarConfig {
 public:
  static constexpr int AvatarSpritesCount = SocialManager::MAX_AVATARS, GuildSpritesCount = 20;

  // A number that this version does not know gets any of them.
  static std::string GetAvatarSpriteByID(int id);
  static std::string GetGuildSpriteByID(int id);
};
