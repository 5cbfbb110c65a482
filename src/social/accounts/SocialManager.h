#pragma once

#include <string>

// Under which name and picture others see the player. Clubs keep a profile of their own, which counts as soon as it has
// a name that somebody chose; until then the device's does, and invents what was never chosen.
class SocialManager {
 public:
  static constexpr int MAX_AVATARS = 25;

  static std::string ProfileName();
  static int AvatarID();  // 0 to 24
  static std::string SocialPicture();  // the account whose photo takes the avatar's place; empty for none

  static std::string GetRandomProfileName();
  static int GetRandomAvatarID();
  static void ResetProfileName();
  static void ResetProfileAvatar();
};
