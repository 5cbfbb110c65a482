#include "social/accounts/AvatarSlotGenericPane.h"

#include "social/accounts/AvatarConfig.h"
#include "social/accounts/SocialPicture.h"

void AvatarSlotGenericPane::Setup(int avatarId, const std::string& socialId) {
  avatarImage->picture = AvatarConfig::GetAvatarSpriteByID(avatarId);
  SocialPicture::LayOver(*avatarImage, socialId);
}

void AvatarSlotGenericPane::Describe(Members<AvatarSlotGenericPane>& m) {
  m.field("avatarImage", &AvatarSlotGenericPane::avatarImage);
}
REGISTER(AvatarSlotGenericPane, Component);
