#include "social/accounts/AvatarSlotGenericPane.h"

#include "social/accounts/AvatarConfig.h"

void AvatarSlotGenericPane::Setup(int avatarId) { avatarImage->picture = AvatarConfig::GetAvatarSpriteByID(avatarId); }

void AvatarSlotGenericPane::Describe(Members<AvatarSlotGenericPane>& m) {
  m.field("avatarImage", &AvatarSlotGenericPane::avatarImage);
}
REGISTER(AvatarSlotGenericPane, Component);
